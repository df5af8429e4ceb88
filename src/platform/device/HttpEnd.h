#pragma once
#include "platform/device/Http.h"

// The two callbacks of a request: at most one of them runs, once, and none after cancel().
class HttpEnd {
 public:
  HttpEnd(const Callback& onSuccess, const Callback& onFailure)
      : onSuccess_(onSuccess.held()), onFailure_(onFailure.held()) {}

  template <class... T>
  void succeed(const T&... result) {
    const Callback callback = onSuccess_;
    if (close()) callback(result...);
  }

  // Without a callback the failure is reported as an unhandled event.
  void fail(const HttpFailure& failure) {
    const Callback callback = onFailure_;
    if (!close()) return;
    if (callback)
      callback(failure);
    else
      reportUnhandledEvent(failure.text, "HttpFailure");
  }

  void cancel() { close(); }
  bool isOpen() const { return isOpen_; }

 private:
  bool close() {
    onSuccess_ = onFailure_ = nullptr;
    return std::exchange(isOpen_, false);
  }

  Callback onSuccess_, onFailure_;
  bool isOpen_ = true;
};
