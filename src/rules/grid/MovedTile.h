#pragma once
#include "rules/grid/StoneBase.h"

// A stone that a conveyor moved by one cell.
struct MovedTile {
  Cell dir;  // the step
  Ref<StoneBase> tile;
  Cell prevPos;  // only for the stone that jumps from a road's end to its start
};
