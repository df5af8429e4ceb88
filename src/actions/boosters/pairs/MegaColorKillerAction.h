#pragma once
#include "actions/boosters/ColorSweepAction.h"

// Two colour killers: a spark to every stone of the board.
class MegaColorKillerAction : public ColorSweepAction {
 public:
  explicit MegaColorKillerAction(const OneMatchData& matchData)
      : ColorSweepAction(matchData), breaksBack_(matchData.needBreakeChoko) {}

 private:
  void run() override;
  bool isStillTarget(const StoneBase&) const override { return true; }

  const bool breaksBack_;
};
