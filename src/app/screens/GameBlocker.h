#pragma once
#include "app/screens/StageCover.h"

// Covers the stage while the game waits for an answer from the network.
class GameBlocker : public StageCover {
 public:
  static constexpr double WAIT = 7;  // seconds

  // When the time runs out it closes, or hands over to the no-connection sign. Gives the wait's number.
  int createBlock(double timeWaite = WAIT, bool needBlockNoIntern = false);
  void endWait(int wait);  // for an answer that may come late: leaves the overlay of a later wait alone
  // With blockTrue also closes the no-connection sign, if it was ever shown in this run; with
  // needReboot the game then starts again.
  void destroyBlock(bool blockTrue = false, bool needReboot = false);
  bool isNoInternBeen() const;

  EventSender Event_onTimeOut{this};

 private:
  void onTimeOut();
  WeakRef<DelayedCall> delayCall_;
  bool noInternNeed_ = false;
  static inline int lastWait_ = 0;
};
