#pragma once
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "platform/base/Callback.h"
#include "platform/data/Storage.h"

struct HttpAnswer {
  int status = 0;
  Bytes bytes;
  std::string text() const { return {bytes.begin(), bytes.end()}; }
};

struct HttpRequest {
  using Fields = std::vector<std::pair<std::string, std::string>>;
  struct Text {
    std::string content, type = "application/json";
  };
  enum class Method { get, post, put, remove };

  Method method = Method::get;
  std::string address;
  Fields query{}, headers{};
  std::variant<std::monostate, Text, Fields> body{};  // Fields: a form
  double idleSeconds = 10;                            // without any data
  double connectSeconds = 0;                          // for the host to take the call; 0: no limit of its own
  // A server inside the program, which answers in place of the network.
  HttpAnswer (*ownServer)(const HttpRequest&) = nullptr;
};

struct HttpFailure {
  std::string text;
  std::optional<int> status;  // none when no answer came
};

class HttpHandle : public Object {
 public:
  virtual void cancel() = 0;  // afterwards neither callback runs
};

// Ends in exactly one callback, in a later turn, unless cancelled. Without onFailure a failure is
// reported as an unhandled event.
class Http {
 public:
  virtual ~Http() = default;
  virtual Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure = {}) = 0;
  virtual void poll() = 0;  // once a pass of the loop
};
Http& http();
void setHttp(std::unique_ptr<Http> replacement);  // tests; none brings the real one back

// A picture from the network: gets the Picture and the Bytes it was decoded from, or the HttpFailure.
Ref<HttpHandle> loadPicture(const std::string& address, Callback onPicture, Callback onFailure = {});
