#pragma once
#include <initializer_list>

#include "actions/boosters/BoosterBaseAction.h"

// A ray: walks from a cell to the edge of the board, hits every stone it meets and pushes those beside it.
class DirectArrowAction : public BoosterBaseAction {
 public:
  // A direction is the step from one cell to the next.
  static constexpr Cell DIR_LEFT{-1, 0}, DIR_RIGHT{1, 0}, DIR_UP{0, -1}, DIR_DOWN{0, 1};

  DirectArrowAction(Cell pntStone, Cell dir);
  // Adds rays from one cell to the wave and starts them.
  static void send(Cell from, std::initializer_list<Cell> directions);

 protected:
  DirectArrowAction(bool isHorizontal, double stepTime) : isHorizontal_(isHorizontal), stepTime_(stepTime) {}
  void run() override;
  // Lists the cells beyond `start` that hold a stone now and are not listed yet.
  void listCells(Cell start, Cell dir);

 private:
  void visitNext();
  void pushAside(Cell cell) const;

  const bool isHorizontal_;
  const double stepTime_;
  std::vector<Cell> tilesVec_;
  std::size_t delCntr_ = 0;
};
