/*
 * Blasts a plain square with no rays: up to 24 stones around the centre in a single step.
 */
#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// Two bombs: 5 x 5 cells at once.
class BigBombAction : public CombinationAction {
 public:
  explicit BigBombAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombinePopPop, GamePlayConfig::SIMPLE_BOMB_WAITE_TIME) {}

 private:
  // The centre's own booster has already been used up by CombinationAction::run().
  void blast() override { hitArea(Except::centre); }
};
