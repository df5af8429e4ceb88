/*
 * Tells whether a conveyor runs through a cell by comparing its tiles' coordinates.
 */
#include "rules/grid/RoadObject.h"

#include <algorithm>

bool RoadObject::isHaveTile(int col, int row) const {
  return std::ranges::any_of(bkTiles, [&](const auto& tile) { return tile->col == col && tile->row == row; });
}
