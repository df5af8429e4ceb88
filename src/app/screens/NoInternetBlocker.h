#pragma once
#include "app/screens/StageCover.h"

// Says that there is no connection. Some time after it was shown the game starts again, also when it
// was closed meanwhile.
class NoInternetBlocker : public StageCover {
 public:
  static constexpr double RESTART = 20;  // seconds

  void createBlock();
  void destroyBlock() { hide(); }
  void callOff();                                // closes it, and the game goes on
  bool isCreated() const { return isCreated_; }  // ever, in this run

 private:
  void restart();
  WeakRef<DelayedCall> delayCall_;
  bool isCreated_ = false;
};
