/*
 * Discards each nut, counts it for the goal and animates the tube of its column if there is one,
 * then waits the tile removal time once for all of them.
 */
#include "actions/obstacles/NutDropToTubeAction.h"

#include "actions/matches/Clearing.h"
#include "board/NutsTube.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/levels/GamePlayConfig.h"

void NutDropToTubeAction::run() {
  for (const auto& nut : match_.getVecTilesFromCoords()) {
    const auto tube = loc()->_level->getNutTubeObj(nut->col);
    discardStone(nut);
    countForGoal(TilesInfo::TILE_NUTS_DOWN);
    loc()->nutDownSound->playSound();
    if (tube) tube->animateNut();  // there is none without a nut goal
  }
  endAfter(GamePlayConfig::TILE_REMOVE_TIME);
}
