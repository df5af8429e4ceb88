#pragma once
#include <string>

#include "rules/grid/StoneBase.h"

// A stone that is to be created.
struct StoneInfo {
  int col = 0, row = 0;
  int type = 0;
  bool isNeedAnimateAppearance = false;
  std::string appearDir{};  // the side a marshmallow grows from: "up", "down", "left", "right" or "none"
  int lockNum = 0, zephyrNum = 0, bubleNum = 0;
  bool marked = false;
  bool fixedElem = false;
  bool isDouble = false;  // only then doubleCounter counts
  int doubleCounter = 0;

  static StoneInfo of(const StoneBase& model);  // what lies on a plain stone, for the shown one in its place
  static void addInfoToTile(StoneBase& stone, const StoneInfo& info);
};
