#pragma once
#include <array>

#include "rules/levels/Cell.h"

// The cells that a toppling ice cream covers.
namespace IceCreamWedge {

// The sides, as `firstColorFromChange` of the level carries them.
constexpr int LEFT = 1, RIGHT = 2;

// In the order of the hits: its own cell, those above, then the others.
constexpr std::array<Cell, 10> cells(Cell foot, int side) {
  std::array<Cell, 10> wedge{
      {{0, 0}, {0, -1}, {0, -2}, {0, -3}, {1, -2}, {1, -1}, {1, 0}, {2, -1}, {2, 0}, {3, 0}}};
  for (Cell& cell : wedge) cell = {foot.col + (side == LEFT ? -cell.col : cell.col), foot.row + cell.row};
  return wedge;
}

}  // namespace IceCreamWedge
