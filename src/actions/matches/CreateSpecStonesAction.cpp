/*
 * Gets rid of the listed stones first and then creates new ones, so that a cell freed by the first
 * loop can be filled by the second.
 */
#include "actions/matches/CreateSpecStonesAction.h"

#include "actions/matches/Clearing.h"
#include "board/stones/Stone.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"

void CreateSpecStonesAction::run() {
  for (const auto& stone : toRemove_) {
    if (!stone) continue;
    if (checkGoals_) {
      clearStone(stone);
    } else {
      stone->destroy();
    }
  }
  for (const StoneInfo& info : toCreate_) {
    // A cell that still holds a stone keeps it, and the request is dropped.
    if (Solver::getInstance().getStone(info.col, info.row)) continue;
    const auto stone = TileCreator::getInstance().createSpecStone(info);
    if (stone && stone->isBoosterTile())
      stone->isCanBoosterActivated = false;  // not by the wave that made it
  }
  onFinishDelay();
}
