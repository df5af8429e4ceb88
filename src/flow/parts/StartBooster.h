#pragma once
#include "rules/player/AppData.h"

// A kind of booster that can be put on the board before a level. Both arrows are one kind.
struct StartBooster {
  static constexpr int PACK = 3;  // so many are sold at once

  static const StartBooster* of(int tileType);  // or none

  int AppData::*stock;
  int price;  // of a pack
  const char* item;
};
