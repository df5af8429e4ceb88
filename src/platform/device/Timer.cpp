/*
 * Makes a repeating timer out of single calls in the program's Timers, where each tick books the
 * next one; after and clearAfter use the same list directly.
 */
#include "platform/device/Timer.h"

#include <algorithm>
#include <cmath>

#include "platform/device/Program.h"
#include "platform/device/Timers.h"

// At least 1 ms, as tick divides by it.
Timer::Timer(double milliseconds, int repeats)
    : milliseconds_(std::max(1.0, milliseconds)), repeats_(repeats) {}

Timer::~Timer() { stop(); }

void Timer::start() {
  stop();
  left_ = repeats_;
  due_ = program().ticks() + milliseconds_;
  wait();
}

void Timer::stop() { clearAfter(std::exchange(waiting_, 0)); }

void Timer::dispose() {
  stop();
  onTick.clear();
  Object::dispose();
}

void Timer::wait() { waiting_ = program().timers().call(due_, bind(this, &Timer::tick)); }

void Timer::tick() {
  waiting_ = 0;
  if (repeats_ == forever || --left_ > 0) {
    // With 100 ms, due at 1000 and called at 1250, late is 250 and the next tick is due at 1300.
    const double late = std::max(0.0, program().ticks() - due_);
    due_ +=
        milliseconds_ * (std::floor(late / milliseconds_) + 1);  // the ticks that were missed are left out
    // Booked before the listeners run, so that one of them can still stop the timer.
    wait();
  }
  onTick.emit();
}

int after(double milliseconds, Callback callback) {
  return program().timers().call(program().ticks() + milliseconds, callback.held());
}

void clearAfter(int id) {
  if (id != 0) program().timers().clear(id);
}
