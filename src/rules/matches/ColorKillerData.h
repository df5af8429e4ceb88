#pragma once
#include "rules/grid/StoneBase.h"

// One sweep over all stones of a colour.
struct ColorKillerData {
  Ref<StoneBase> killerTile;
  std::vector<Cell> killCoords;  // row by row from the top
  bool needCreateSomefing = false;
  int creationType = -404;  // what swept stones turn into
  int killType = 0;         // the colour
};
