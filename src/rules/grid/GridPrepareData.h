#pragma once
#include "rules/grid/BackTileBase.h"
#include "rules/grid/StoneBase.h"
#include "rules/levels/CodeGrid.h"
#include "rules/levels/OtherTileData.h"

// What is needed to turn the codes of one cell into pieces.
struct GridPrepareData {
  enum Action {
    ACT_COPY,  // a level is set up
    ACT_EDIT,  // the level editor and previews
  };

  Action action = ACT_COPY;
  int col = 0, row = 0;
  int type = 0;                        // code of the stone
  int backType = 0;                    // code of the back tile
  const CodeGrid* specGrid = nullptr;  // what lies on the stones; without one, as on the board now
  const std::vector<OtherTileData>* otherTilesData = nullptr;
};
