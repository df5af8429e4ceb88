#pragma once
#include <functional>
#include <variant>
#include <vector>

#include "platform/device/Http.h"

// The network of a test: answers come from `reply`, everything asked for is in `requests`. Without a
// reply there is no connection.
class HttpStandIn : public Http {
 public:
  struct Later {};  // no answer yet; it is asked again in the next pass
  using Reply = std::variant<HttpFailure, HttpAnswer, Later>;

  std::function<Reply(const HttpRequest&)> reply;
  // Likewise for requests to a server inside the program; without one, that server answers.
  std::function<Reply(const HttpRequest&)> ownReply;
  std::vector<HttpRequest> requests;

  Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure = {}) override;
  void poll() override;

  static HttpAnswer json(std::string text, int status = 200);

 private:
  struct Open;
  Reply replyTo(const HttpRequest& request) const;
  std::vector<Ref<Open>> open_;
};
