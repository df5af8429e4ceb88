#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// A bomb and a cross: 5 x 5 cells, the row and the column.
class CrossPLBombMegaBoostAction : public CombinationAction {
 public:
  explicit CrossPLBombMegaBoostAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombinePopCross,
                          GamePlayConfig::SIMPLE_BOMB_WAITE_TIME) {}

 private:
  void blast() override {
    hitArea(Except::rowAndColumn);
    fireColumn();
    fireRow();
  }
};
