#pragma once
#include <vector>

#include "platform/base/Object.h"
#include "rules/grid/BackTileBase.h"

// A chain of conveyor cells.
struct RoadObject {
  int id = 0;
  bool isCycle = false;
  std::vector<Ref<BackTileBase>> bkTiles;
  Ref<BackTileBase> startTile, endTile;  // none in a closed loop

  bool isHaveTile(int col, int row) const;
};
