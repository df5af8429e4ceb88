#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// A horizontal arrow and a cross: three rows and the column.
class HorTreeCrossBombAction : public CombinationAction {
 public:
  explicit HorTreeCrossBombAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombineCrossCross,
                          GamePlayConfig::CROSS_BOMB_WAITE_TIME) {}

 private:
  void blast() override {
    fireColumn();
    for (const int offset : {-1, 0, 1}) fireRow(offset);
  }
};
