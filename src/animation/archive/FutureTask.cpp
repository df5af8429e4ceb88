/*
 * Offers whoever does the work the ways to complete a future, and turns what the work throws into
 * a failure.
 */
#include "animation/archive/FutureTask.h"

void FutureTask::succeed(Ref<Object> result) { complete(State::succeeded, std::move(result)); }
void FutureTask::fail(std::exception_ptr error) { complete(State::failed, nullptr, std::move(error)); }
void FutureTask::fail(const std::string& message) { fail(std::make_exception_ptr(Error(message))); }

void FutureTask::monitor(const std::function<void()>& work) {
  try {
    work();
  } catch (...) {
    // Failing a complete future would throw "already completed" and hide the real error.
    if (isComplete()) throw;
    fail(std::current_exception());
  }
}

void FutureTask::succeedAfter(const std::function<void()>& work) {
  monitor(work);
  // The work may have failed or completed the future itself, and a second completion would throw.
  if (!isComplete()) succeed();
}
