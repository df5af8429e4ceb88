#pragma once
#include "board/boosters/BaseBoosterStone.h"

// The id of a panel booster, should a level put it on a cell: it cannot be seen.
class StoneMBRomb : public BaseBoosterStone {
 protected:
  void addStoneGraphics() override {}
  void animateAppearance() override {}
};
