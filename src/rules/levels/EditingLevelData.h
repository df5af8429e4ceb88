#pragma once
#include "rules/levels/LevelData.h"

// The level that is played or edited: a copy of its own, with three grids of one size and
// two percentages.
struct EditingLevelData {
  EditingLevelData() = default;
  explicit EditingLevelData(const LevelData& level);

  int num = 0;
  std::string author;
  int moves = 0;
  int difficult = 0;
  std::vector<int> colors;
  std::vector<ElementTask> elementTasks;
  std::vector<int> percents;
  int pointsToOneStar = 0;
  CodeGrid tilesArr, backTilesArr, specTilesArr;
  std::vector<SpecialElemsTask> platforms;
  std::vector<ColumnColors> colColors;
  std::vector<OtherTileData> otherTilesData;
  std::vector<ContiniusTiles> contTiles;

  std::string getElementTasksString() const { return tasksText(elementTasks, true); }
  std::string getColumnColors() const;
  bool isAtLeastOneGoal() const;
};
