#include "animation/archive/Future.h"

void Future::complete(State state) {
  state_ = state;
  switch (state) {
    case State::waiting:
      return;
    case State::succeeded:
      succeeded.emit(result_);
      break;
    case State::failed:
      failed.emit(error_);
      break;
    case State::cancelled:
      onCompletion_ = nullptr;
      cancelled.emit();
      break;
  }
  completed.emit(shared(this));
  std::exchange(onCompletion_, nullptr)(shared(this));
}
