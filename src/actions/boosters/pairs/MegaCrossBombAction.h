/*
 * Supplies sound, duration and blast for two crosses, while the base's run() uses up the booster
 * on the centre before blast() sends the ray.
 */
#pragma once
#include "actions/boosters/pairs/CombinationAction.h"

// Two crosses: three rows and three columns.
class MegaCrossBombAction : public CombinationAction {
 public:
  explicit MegaCrossBombAction(const OneMatchData& matchData)
      : CombinationAction(matchData, SoundNames::SND_CombineCrossCross,
                          GamePlayConfig::CROSS_BOMB_WAITE_TIME) {}

 private:
  void blast() override;
};
