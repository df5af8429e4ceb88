#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// A bomb and a vertical arrow: 5 x 5 cells and the column.
class VerticalPLBombMegaBoostAction : public CombinationAction {
 public:
  explicit VerticalPLBombMegaBoostAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombinePopCross,
                          GamePlayConfig::SIMPLE_BOMB_WAITE_TIME) {}

 private:
  void blast() override {
    hitArea(Except::column);
    fireColumn();
  }
};
