#include "rules/grid/MovingTilesManagerSec.h"

bool MovingTilesManagerSec::canMoveDown(int col, int row) const {
  const Ref<StoneBase> stone = solver_.getStone(col, row);
  return stone && stone->isTileMovable() && solver_.isInGrid(col, row + 1) && !solver_.getStone(col, row + 1);
}

int MovingTilesManagerSec::slideOf(int col, int row) const {
  const Ref<StoneBase> stone = solver_.getStone(col, row);
  if (!stone || !stone->isTileMovable() || stone->moving || !solver_.getStone(col, row + 1)) return 0;
  const bool isBelowObstacle = isHaveNullAndObstacle(col, row);
  for (const int side : {1, -1}) {
    const int to = col + side;
    const Ref<StoneBase> beside = solver_.getStone(to, row);
    if (!isBelowObstacle && !(beside && beside->isTileObstacle())) continue;
    // Only where nothing can come from above.
    if (solver_.isInGrid(to, row + 1) && !solver_.getStone(to, row + 1) &&
        isHaveNullAndObstacle(to, row + 1) && !isCanCreateTilesInThisCol(to, row + 1)) {
      return side;
    }
  }
  return 0;
}

Stones MovingTilesManagerSec::replaceTileDownOrSide() {
  Stones moved;
  for (int col = 0; col < solver_.horLen(); ++col) {
    for (int row = solver_.vertLen() - 1; row >= 0; --row) {
      const Ref<StoneBase> stone = solver_.getStone(col, row);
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
  stone->isSideMoved = true;
  return stone;
}

bool MovingTilesManagerSec::isHaveNullAndObstacle(int col, int row) const {
  while (--row >= 0) {
    if (const Ref<StoneBase> stone = solver_.getStone(col, row)) return stone->isTileObstacle();
  }
  return false;
}

bool MovingTilesManagerSec::isCanCreateTilesInThisCol(int col, int row) const {
  while (--row >= 0) {
    if (!solver_.getStone(col, row) && solver_.isCanCreateTileInThisPos(col, row)) return true;
  }
  return false;
}
