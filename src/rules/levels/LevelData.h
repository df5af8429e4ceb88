#pragma once
#include <string>
#include <vector>

#include "rules/levels/CodeGrid.h"
#include "rules/levels/ColumnColors.h"
#include "rules/levels/ContiniusTiles.h"
#include "rules/levels/ElementTask.h"
#include "rules/levels/OtherTileData.h"
#include "rules/levels/SpecialElemsTask.h"

// One level of a list, as it was read. A list that the level leaves out is empty.
struct LevelData {
  int num = 0;  // from 1
  int version = 0;
  std::string author;
  int id = -1;  // number at the level editor's server
  int moves = 0;
  int difficult = 0;
  std::vector<int> colors;
  std::vector<int> percents;  // only the second counts in play
  int pointsToOneStar = 0;
  std::vector<ElementTask> elementTasks;
  CodeGrid tilesArr_LD, backTilesArr_LD, specTilesArr_LD;
  std::vector<SpecialElemsTask> platforms;
  std::vector<ColumnColors> colColors;
  std::vector<ContiniusTiles> contTiles;
  std::vector<OtherTileData> otherTilesData;
};
