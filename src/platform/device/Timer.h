#pragma once
#include "platform/base/Signal.h"

// Ticks by the clock of the wall, also while a level is paused. A late tick comes once, never in a
// burst; nothing ticks while the program is inactive. A timer that nobody holds any more stops.
class Timer : public Object {
 public:
  static constexpr int forever = 0;
  explicit Timer(double milliseconds, int repeats = forever);
  ~Timer() override;
  void start();  // again with the full time
  void stop();   // no tick afterwards
  bool isRunning() const { return waiting_ != 0; }
  void dispose() override;
  Signal onTick;

 private:
  void tick();
  void wait();
  double milliseconds_;
  int repeats_, left_ = 0;
  double due_ = 0;
  int waiting_ = 0;  // id of the next tick
};

// One call after some time; gives an id above 0. The callback keeps its object alive.
int after(double milliseconds, Callback callback);
void clearAfter(int id);  // ignores 0 and finished ids
