#pragma once
#include <string>

#include "platform/base/Callback.h"

class Timer;

struct TimeLeft {
  int days = 0, hours = 0, minutes = 0, seconds = 0;

  static TimeLeft of(double milliseconds);  // cut to whole seconds
  std::string text() const;                 // "2d 03:05:09", or "03:05:09"
};

// Tells once a second how long it is until a moment by the wall clock, so it is right after any absence.
class Countdown : public Object {
 public:
  // The minutes run from now. onTick gets a TimeLeft; onEnd comes once, at the first tick after the end.
  Countdown(double minutes, Callback onTick, Callback onEnd);
  void start();  // ticks at once
  void dispose() override;

 private:
  void tick();

  const double end_;  // ms since 1970
  const Callback onTick_, onEnd_;
  const Ref<Timer> timer_;
};
