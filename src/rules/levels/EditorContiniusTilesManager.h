#pragma once
#include <optional>
#include <vector>

#include "rules/levels/ContiniusTiles.h"

// Looks up the rules by which nuts, bubbles, empty jam bottles and eggs come.
class EditorContiniusTilesManager {
 public:
  int bubblesActived = 0;  // bubbles freed in this level

  static ContiniusTiles createData(int tileType);
  static int getBubblesCount();  // on the board
  // A copy of the first rule of that type: play counts in copies.
  static std::optional<ContiniusTiles> getTileDataByType(int type, const std::vector<ContiniusTiles>& data);
};
