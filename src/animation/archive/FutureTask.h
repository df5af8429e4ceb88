#pragma once
#include <functional>

#include "animation/archive/Future.h"

// The future in the hands of whoever does the work.
class FutureTask : public Future {
 public:
  using Future::Future;

  void succeed(Ref<Object> result = nullptr);
  void fail(std::exception_ptr error);
  void fail(const std::string& message);
  void cancel() { complete(State::cancelled); }

  // Runs a piece of the work. Its error fails the future; after the end it is thrown on.
  void monitor(const std::function<void()>& work);
  // The same, and succeeds unless the work has completed the future itself.
  void succeedAfter(const std::function<void()>& work);
  // A callback that runs monitored, and not at all once the future is complete unless told so.
  template <class... A>
  std::function<void(A...)> monitoredCallback(std::function<void(A...)> callback,
                                              bool onlyWhileWaiting = true) {
    return [self = shared(this), callback, onlyWhileWaiting](A... arguments) {
      if (!onlyWhileWaiting || !self->isComplete()) self->monitor([&] { callback(arguments...); });
    };
  }
};
