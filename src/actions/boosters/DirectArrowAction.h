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
  struct Leg {
    Cell start, dir;  // the start itself is not visited
  };
  // Walks one leg after the other, no cell twice; the last leg decides which way stones are pushed.
  DirectArrowAction(std::vector<Leg> legs, double stepTime) : legs_(std::move(legs)), stepTime_(stepTime) {}

 private:
  void run() override;
  void visitNext();
  void pushAside(Cell cell) const;

  const std::vector<Leg> legs_;
  const double stepTime_;
  std::vector<Cell> tilesVec_;  // those that held a stone at the start
  std::size_t delCntr_ = 0;
};
