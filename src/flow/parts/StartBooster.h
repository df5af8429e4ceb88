#pragma once
#include "shop/Goods.h"

// A kind of booster that can be put on the board before a level. Both arrows are one kind.
struct StartBooster {
  static constexpr int PACK = 3;  // so many are sold at once

  static const StartBooster* of(int tileType);  // or none

  Goods::Kind goods;
  int price;  // of a pack
};
