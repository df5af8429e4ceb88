#pragma once
#include "rules/grid/StoneInfo.h"

// What follows when a colour killer that was swapped with another booster has swept a stone.
struct CreateStonesData {
  std::vector<StoneInfo> specSymbolArr;  // to create
  Stones delDouble;                      // double stones to delete
  bool isNeedCheckForTasks = false;      // whether the goals are looked at afterwards
};
