/*
 * Settles a future: the state and result are stored before the signals fire, so listeners can read
 * them, and the maker's callback comes last.
 */
#include "animation/archive/Future.h"

void Future::complete(State state, Ref<Object> result, std::exception_ptr error) {
  if (isComplete()) throw Error("already completed");
  state_ = state;
  result_ = std::move(result);
  error_ = std::move(error);
  if (isSuccessful()) succeeded.emit(result_);
  if (isFailure()) failed.emit(error_);
  if (isCancelled()) {
    // A cancelled future does not report to its maker.
    onCompletion_ = nullptr;
    cancelled.emit();
  }
  completed.emit(shared(this));
  // Emptying the member also lets go of whatever the callback holds, such as an executor.
  std::exchange(onCompletion_, nullptr)(shared(this));
}
