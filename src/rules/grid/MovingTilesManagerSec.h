#pragma once
#include "rules/grid/Solver.h"

// Gravity on the grid: stones fall straight, or slide one cell past an obstacle. Moves no pictures.
class MovingTilesManagerSec {
 public:
  explicit MovingTilesManagerSec(Solver& solver) : solver_(solver) {}

  bool canMoveDown(int col, int row) const;
  bool canTileMoveSideDown(int col, int row) const { return slideOf(col, row) != 0; }
  // Moves every stone that rests by at most one cell; gives those that moved, column by column.
  Stones replaceTileDownOrSide();
  Ref<StoneBase> dropDownOneStone(int col, int row);  // none if it cannot fall
  Ref<StoneBase> moveTileDownSide(int col, int row);  // to the right if both sides are open

 private:
  bool isEmpty(int col, int row) const { return solver_.isInGrid(col, row) && !solver_.peek(col, row); }
  int slideOf(int col, int row) const;                     // 1 to the right, -1 to the left, 0 for none
  bool isHaveNullAndObstacle(int col, int row) const;      // the nearest stone above is an obstacle
  bool isCanCreateTilesInThisCol(int col, int row) const;  // new stones enter somewhere above

  Solver& solver_;
};
