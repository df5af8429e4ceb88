/*
 * Moves stones down by one cell per call, straight if the cell below is empty and otherwise
 * diagonally past an obstacle. replaceTileDownOrSide() walks the board and leaves each move to
 * dropDownOneStone() or moveTileDownSide(), which change only the grid and hand back the moved
 * stone. The isSideMoved flag on a stone keeps it from moving twice in one pass.
 */
#include "rules/grid/MovingTilesManagerSec.h"

bool MovingTilesManagerSec::canMoveDown(int col, int row) const {
  const StoneBase* stone = solver_.peek(col, row);
  return isEmpty(col, row + 1) && stone && stone->isTileMovable();
}

// A slide needs a movable stone at rest with something under it, and an obstacle either beside it
// or as the nearest stone above it. The right side is tried first.
int MovingTilesManagerSec::slideOf(int col, int row) const {
  const StoneBase* stone = solver_.peek(col, row);
  for (const int side : {1, -1}) {
    const int to = col + side;
    if (!isEmpty(to, row + 1)) continue;
    if (!stone || !stone->isTileMovable() || stone->moving || !solver_.peek(col, row + 1)) return 0;
    const StoneBase* beside = solver_.peek(to, row);
    if (!(beside && beside->isTileObstacle()) && !isHaveNullAndObstacle(col, row)) continue;
    // Only where nothing can come from above.
    if (isHaveNullAndObstacle(to, row + 1) && !isCanCreateTilesInThisCol(to, row + 1)) return side;
  }
  return 0;
}

Stones MovingTilesManagerSec::replaceTileDownOrSide() {
  Stones moved;
  for (int col = 0; col < solver_.horLen(); ++col) {
    // From the bottom up, a stone leaves its cell before the one above is looked at, so a whole
    // column drops together.
    for (int row = solver_.vertLen() - 1; row >= 0; --row) {
      const StoneBase* stone = solver_.peek(col, row);
      if (!stone || stone->moving) continue;
      if (auto fallen = canMoveDown(col, row) ? dropDownOneStone(col, row) : moveTileDownSide(col, row)) {
        moved.push_back(std::move(fallen));
      }
    }
  }
  return moved;
}

Ref<StoneBase> MovingTilesManagerSec::dropDownOneStone(int col, int row) {
  if (!canMoveDown(col, row)) return nullptr;
  solver_.replaceStones(col, row, col, row + 1);
  return solver_.getStone(col, row + 1);
}

Ref<StoneBase> MovingTilesManagerSec::moveTileDownSide(int col, int row) {
  const int side = slideOf(col, row);
  if (side == 0) return nullptr;
  solver_.replaceStones(col, row, col + side, row + 1);
  const Ref<StoneBase> stone = solver_.getStone(col + side, row + 1);
  // While this is set isTileMovable() is false. Without it, a stone that slid to the right would
  // be met again in the next column and moved a second time.
  stone->isSideMoved = true;
  return stone;
}

bool MovingTilesManagerSec::isHaveNullAndObstacle(int col, int row) const {
  // Starts one row above the given cell and skips empty cells; the first stone found decides.
  while (--row >= 0) {
    if (const StoneBase* stone = solver_.peek(col, row)) return stone->isTileObstacle();
  }
  return false;
}

bool MovingTilesManagerSec::isCanCreateTilesInThisCol(int col, int row) const {
  while (--row >= 0) {
    if (!solver_.peek(col, row) && solver_.isCanCreateTileInThisPos(col, row)) return true;
  }
  return false;
}
