/*
 * Fires a line booster: uses up the stone on the cell, lets the subclass send its rays, then waits
 * before ending.
 */
#include "actions/boosters/LineBombAction.h"

#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

void LineBombAction::run() {
  const auto stone = Solver::getInstance().getStonePnt(cell_);
  // A swapped pair fires even if its stone cannot be activated yet or is gone.
  if (isPair_ || (stone && stone->isCanBoosterActivated)) {
    if (stone) useUpBooster(stone);
    sendRays();
  }
  endAfter(GamePlayConfig::CROSS_BOMB_WAITE_TIME);
}
