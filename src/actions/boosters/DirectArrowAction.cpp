/*
 * Moves a ray over the board in two phases. run() first lists the cells that hold a stone along
 * all legs, then visitNext() takes one cell per timer step, pushes the neighbours and hits the
 * stone. After the last cell the action ends and the handler is told to start further actions.
 */
#include "actions/boosters/DirectArrowAction.h"

#include "actions/effects/StonesAnimator.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr int DOWN_OR_RIGHT = 1, UP_OR_LEFT = 2;  // sides, as the stone animator numbers them
}

DirectArrowAction::DirectArrowAction(Cell pntStone, Cell dir)
    : DirectArrowAction({{pntStone, dir}}, GamePlayConfig::ARROW_FLY_WAITE_TIME) {}

void DirectArrowAction::send(Cell from, std::initializer_list<Cell> directions) {
  for (const Cell dir : directions) addAndStart(make<DirectArrowAction>(from, dir));
}

void DirectArrowAction::run() {
  const Solver& grid = Solver::getInstance();
  // From {3, 4} with DIR_LEFT the list is {2, 4}, {1, 4} and on to the edge, less the empty cells.
  // The search in the list drops a cell that an earlier leg has already crossed.
  for (const auto& [start, dir] : legs_)
    for (Cell cell = start + dir; grid.isInGrid(cell.col, cell.row); cell = cell + dir)
      if (grid.getStonePnt(cell) && std::ranges::find(tilesVec_, cell) == tilesVec_.end())
        tilesVec_.push_back(cell);
  continueAfter(stepTime_, bind(this, &DirectArrowAction::visitNext));
}

void DirectArrowAction::visitNext() {
  if (delCntr_ == tilesVec_.size()) {
    endAfter(stepTime_);
    return handler().startActions();
  }
  const Cell cell = tilesVec_[delCntr_++];
  // The list holds cells, not stones: by now the stone may be gone, replaced or already crushed.
  if (const auto stone = Solver::getInstance().getStonePnt(cell); stone && !stone->isCrushed) {
    pushAside(cell);
    if (stone->isBoosterTile() && !stone->isCanBoosterActivated)
      tryRemStoneByBooster(stone);  // made in this wave: it stays, and scores nothing
    else
      hitStone(stone);
  }
  continueAfter(stepTime_, bind(this, &DirectArrowAction::visitNext));
}

void DirectArrowAction::pushAside(Cell cell) const {
  const Solver& grid = Solver::getInstance();
  StonesAnimator& animator = *loc()->tilesAnim;
  // A last leg along a row pushes the stones below and above. MegaCrossAction ends with DIR_RIGHT,
  // so this holds on its vertical legs as well. There is a last leg here, since every visited cell
  // came from one.
  if (legs_.back().dir.row == 0) {
    animator.horizontalyAnimateStones(grid.getStonePnt(cell + DIR_DOWN), DOWN_OR_RIGHT);
    animator.horizontalyAnimateStones(grid.getStonePnt(cell + DIR_UP), UP_OR_LEFT);
  } else {
    animator.verticalyAnimateStones(grid.getStonePnt(cell + DIR_RIGHT), DOWN_OR_RIGHT);
    animator.verticalyAnimateStones(grid.getStonePnt(cell + DIR_LEFT), UP_OR_LEFT);
  }
}
