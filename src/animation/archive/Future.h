#pragma once
#include <exception>

#include "platform/base/Signal.h"

// What comes of a task. Its signals fire once, when it is there; a later listener does not hear them.
class Future : public Object {
 public:
  explicit Future(Callback onCompletion = {}) : onCompletion_(std::move(onCompletion)) {}

  Signal succeeded;  // gets the result
  Signal failed;     // gets the error, an std::exception_ptr
  Signal cancelled;
  Signal completed;  // gets the future, whatever came of it

  bool isSuccessful() const { return state_ == State::succeeded; }
  bool isFailure() const { return state_ == State::failed; }
  bool isCancelled() const { return state_ == State::cancelled; }
  bool isComplete() const { return state_ != State::waiting; }
  const Ref<Object>& result() const { return result_; }       // of a success; may be none
  const std::exception_ptr& error() const { return error_; }  // of a failure

 protected:
  enum class State { waiting, failed, succeeded, cancelled };
  // A future completes once; a second time is an error.
  void complete(State state, Ref<Object> result = nullptr, std::exception_ptr error = nullptr);

 private:
  State state_ = State::waiting;
  Ref<Object> result_;
  std::exception_ptr error_;
  Callback onCompletion_;
};
