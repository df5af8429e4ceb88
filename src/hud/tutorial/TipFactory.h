#pragma once
#include "platform/base/Object.h"
#include "platform/data/Xml.h"

// One lesson of a level.
struct TipData : Object {
  int levelNum = 0;
  int index = 0;
  int moveNum = 0;  // shown when so many moves are made
};

// The lessons of all levels.
class TipFactory {
 public:
  static void initTips(const XmlDocument& document);
  static Ref<TipData> getTipDataByLevelNumAndTipNum(int levelNum, int tipNum);
};
