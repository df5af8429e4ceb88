#pragma once
#include <chrono>
#include <vector>

#include "platform/device/Http.h"

class CurlRequest;

// HTTP on the game's own thread: each poll moves all requests on as far as they go without waiting.
class CurlHttp : public Http {
 public:
  CurlHttp();
  ~CurlHttp() override;
  Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure = {}) override;
  void poll() override;

 private:
  void removeFinished();
  void takeResults();

  void* multi_;
  std::vector<Ref<CurlRequest>> running_;
  std::chrono::steady_clock::time_point lastPoll_;
};
