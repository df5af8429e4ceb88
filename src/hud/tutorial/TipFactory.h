#pragma once
#include <map>

#include "hud/tutorial/TipData.h"

class XmlDocument;

// The lessons of all levels, and what a level does differently for their sake.
class TipFactory {
 public:
  struct Lesson {
    bool canSetBomb = true;
    bool imposiblePreLevelBooster = false;
    std::vector<int> colors;
    std::map<int, Ref<TipData>> tips;  // by their number
  };
  using Lessons = std::map<int, Lesson>;  // by level

  static void initTips(const XmlDocument& document);  // in place of all that was read before
  static Lessons parseTipsXML(const XmlDocument& document);

  static Ref<TipData> getTipDataByLevelNumAndTipNum(int levelNum, int tipNum);
  static bool isCanSetBobmsOnend(int levelNum);  // whether a win turns the moves left into boosters
  static bool imposiblePreLevelBooster(int levelNum);
  static std::vector<int> getTileNumByLevelNum(int levelNum);  // the first stones that fall in
};
