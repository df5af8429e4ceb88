#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// A bomb and a horizontal arrow: 5 x 5 cells and the row.
class HorizontalPLBombMegaBoostAction : public CombinationAction {
 public:
  explicit HorizontalPLBombMegaBoostAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombinePopCross,
                          GamePlayConfig::SIMPLE_BOMB_WAITE_TIME) {}

 private:
  void blast() override {
    hitArea(Except::row);
    fireRow();
  }
};
