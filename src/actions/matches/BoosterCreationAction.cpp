/*
 * Slides the movable stones of a match to the cell chosen for the booster, then clears the match
 * and creates the booster. The cell is settled in run() before anything moves, and kept in
 * booster_ through the wait. clearAndCreate() asks the match for its stones again, since the board
 * may have changed meanwhile. Without a booster the slide is skipped and the match is only
 * cleared.
 */
#include "actions/matches/BoosterCreationAction.h"

#include "actions/effects/StonesAnimator.h"
#include "actions/matches/BackBreakableAction.h"
#include "actions/matches/Clearing.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "framework/sound/SingleSound.h"
#include "framework/sound/SoundNames.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double GATHER_TIME = 0.1, SOUND_DELAY = 0.15;
}

void BoosterCreationAction::run() {
  loc()->matchSound->playSound();
  const Stones stones = match_.getVecTilesFromCoords();
  booster_ = Solver::getInstance().matchesMan.getBoosterCreationInfo(stones, first_, second_, {},
                                                                     match_.typeForCreate);
  if (!booster_) return clearAndCreate();  // none of them can move

  const TileCreator& cells = TileCreator::getInstance();
  const Point centre = cells.getPositionByColRow(booster_->col, booster_->row);
  for (const auto& stone : stones) {
    if (!stone->isTileMovable()) continue;
    loc()->tilesAnim->moveTileFromTo(stone, cells.getPositionByColRow(stone->col, stone->row), centre, {},
                                     GATHER_TIME);
  }
  playSoundAfter(SOUND_DELAY, SoundNames::SND_BombCreation);
  // Not at the end of the slides: a stone that a blast takes meanwhile never arrives.
  continueAfter(GATHER_TIME, bind(this, &BoosterCreationAction::clearAndCreate));
}

void BoosterCreationAction::clearAndCreate() {
  bool anyFlies = false;
  for (const auto& stone : match_.getVecTilesFromCoords()) {
    // A locked stone only has its lock dealt with: it is not cleared, and the chocolate under it
    // stays whole.
    if (stone->lockCount() > 0) {
      handler().removeLockCounters(stone);
      continue;
    }
    // Joined with |= because || would stop calling after the first stone that flies, and leave the
    // others uncleared.
    anyFlies |= clearMatchedStone(stone);
    BackBreakableAction::breakLayer(stone->col, stone->row);
  }
  // Comes after the loop, which takes the old stones off the grid first.
  if (booster_) addAndStart(make<CreateSpecStonesAction>(std::vector{*booster_}, Stones{}));
  // One stone on its way to a goal is enough to stretch the wait for the whole match.
  endAfter(GamePlayConfig::TILE_REMOVE_TIME * (anyFlies ? GamePlayConfig::TO_TASK_FLY_WAITE_TIME_KOEF : 1));
}
