/*
 * Takes one layer off the cell at once, lets the sound follow a moment later and then holds the
 * action for a fixed time. Other actions call breakLayer() alone when they have their own sound
 * and timing.
 */
#include "actions/matches/BackBreakableAction.h"

#include "actions/matches/Clearing.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SOUND_DELAY = 0.05;
}

void BackBreakableAction::breakLayer(int col, int row) {
  const auto back = Solver::getInstance().getBackTile(col, row);
  // No back tile, or no layer left: nothing is counted, and the counter does not drop below zero.
  if (!back || back->breakeCount() <= 0) return;
  countForGoal(TilesInfo::BACK_BREAKABLE_ONE);
  back->setBreakeCount(back->breakeCount() - 1);
}

void BackBreakableAction::run() {
  // With or without chocolate: it is a part of what a match sounds like.
  levelClock().call(SOUND_DELAY, [] { loc()->chokoSound->playSound(); });
  breakLayer(col_, row_);
  endAfter(GamePlayConfig::BACK_BREAK_TILE_ACT_TIME);
}
