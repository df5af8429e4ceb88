#include "platform/device/HttpStandIn.h"

struct HttpStandIn::Open : HttpHandle {
  Open(HttpRequest request, Callback onSuccess, Callback onFailure)
      : request(std::move(request)), onSuccess(onSuccess.held()), onFailure(onFailure.held()) {}
  void cancel() override {
    cancelled = true;
    onSuccess = onFailure = nullptr;
  }
  HttpRequest request;
  Callback onSuccess, onFailure;
  bool cancelled = false;
};

Ref<HttpHandle> HttpStandIn::send(const HttpRequest& request, Callback onSuccess, Callback onFailure) {
  requests.push_back(request);
  open_.push_back(make<Open>(request, std::move(onSuccess), std::move(onFailure)));
  return open_.back();
}

void HttpStandIn::poll() {
  for (const auto& open : std::exchange(open_, {})) {
    if (open->cancelled) continue;
    Reply answer = reply ? reply(open->request) : HttpFailure{"No connection", {}};
    if (std::holds_alternative<Later>(answer)) {
      open_.push_back(open);
      continue;
    }
    if (const auto* refused = std::get_if<HttpAnswer>(&answer); refused && refused->status / 100 != 2)
      answer = HttpFailure{"Status " + std::to_string(refused->status), refused->status};
    const Callback onSuccess = std::exchange(open->onSuccess, nullptr),
                   onFailure = std::exchange(open->onFailure, nullptr);
    if (const auto* success = std::get_if<HttpAnswer>(&answer))
      guarded([&] { onSuccess(*success); });
    else if (const auto& failure = std::get<HttpFailure>(answer); onFailure)
      guarded([&] { onFailure(failure); });
    else
      reportUnhandledEvent(failure.text, "HttpFailure");
  }
}

HttpAnswer HttpStandIn::json(std::string text, int status) { return {status, {text.begin(), text.end()}}; }
