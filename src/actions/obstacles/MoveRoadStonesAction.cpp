/*
 * Animates the moved stones and runs the road's tiles for 0.2 seconds, then stops the tiles and
 * ends. The grid is only read here.
 */
#include "actions/obstacles/MoveRoadStonesAction.h"

#include "actions/effects/StonesAnimator.h"
#include "board/BackTile.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"

namespace {
constexpr double RUN_TIME = 0.2;
}

void MoveRoadStonesAction::run() {
  loc()->moveConveyorSound->playSound();
  // On an open road the last stone cannot simply slide to its next cell, so it gets an animation
  // of its own; a cycle has no such jump.
  if (!road_->isCycle && endMove_) loc()->tilesAnim->moveEndTileByRoad(*endMove_);
  for (const MovedTile& move : moves_) {
    if (!move.tile) continue;
    if (move.tile->isCrushed) throw Error("Try move crushed stone");
    if (move.tile->isTileMovable()) shown(move.tile)->moveStone();
  }
  for (const auto& tile : road_->bkTiles) shown(tile)->activate();
  addDelayedCall(mainClock(), RUN_TIME, bind(this, &MoveRoadStonesAction::stopRoad));
}

void MoveRoadStonesAction::stopRoad() {
  for (const auto& tile : road_->bkTiles) shown(tile)->deactivate();
  onFinishDelay();
}

void MoveRoadStonesAction::destroy() {
  removeAllDelayedCalls();  // the main clock outlives the level
  BaseAction::destroy();
}
