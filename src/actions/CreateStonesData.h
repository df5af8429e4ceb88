#pragma once
#include "rules/grid/StoneInfo.h"

// What follows when a colour killer that was swapped with another booster has swept a stone.
struct CreateStonesData {
  std::vector<StoneInfo> specSymbolArr;  // to create
  Stones delDouble;                      // to remove first
  bool isNeedCheckForTasks = false;      // whether the removed ones count for the goals
};
