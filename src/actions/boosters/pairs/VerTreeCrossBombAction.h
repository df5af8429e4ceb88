#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// A vertical arrow and a cross: three columns and the row.
class VerTreeCrossBombAction : public CombinationAction {
 public:
  explicit VerTreeCrossBombAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombineCrossCross,
                          GamePlayConfig::CROSS_BOMB_WAITE_TIME) {}

 private:
  void blast() override {
    for (const int offset : {-1, 0, 1}) fireColumn(offset);
    fireRow();
  }
};
