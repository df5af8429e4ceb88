/*
 * Sweeps the board for two colour killers: the ball on the cell is discarded, the cells of all
 * stones that qualify are listed, and the shared sweep sends the sparks.
 */
#include "actions/boosters/pairs/MegaColorKillerAction.h"

#include "actions/matches/BackBreakableAction.h"
#include "actions/matches/Clearing.h"
#include "rules/grid/Solver.h"

void MegaColorKillerAction::run() {
  const Solver& grid = Solver::getInstance();
  if (const auto ball = grid.getStonePnt(cell_)) {  // the effect takes its place; no goal gets it
    discardStone(ball);
    if (breaksBack_) addAndStart(make<BackBreakableAction>(cell_.col, cell_.row));
  }
  grid.forEachStone([&](const Ref<StoneBase>& stone) {
    // Only the cell is kept, so a spark goes to whatever stone stands there at launch.
    if (stone->isTileCanMegaColorKiller()) oneColorKill->killCoords.push_back(stone->coordinats());
  });
  sweep();
}
