#pragma once
#include <array>
#include <vector>

#include "shop/Goods.h"

struct PrizeObject {
  Goods::Kind kind;
  int count;
};

// The ladder of the daily bonus.
struct SmartDailyBonusConfig {
  static constexpr int DAYS = 7;
  // Counts by kind of goods: diamonds; pop, arrow, cross and colour bomb; designer, colour, painter, ice
  // cream. A day with several gives one of them.
  static constexpr std::array<std::array<int, Goods::KINDS.size()>, DAYS> CONFIG = {{
      {2, 0, 0, 0, 0, 0, 0, 0, 0},
      {0, 0, 1, 0, 0, 0, 0, 0, 0},
      {0, 1, 0, 0, 0, 0, 0, 0, 0},
      {5, 0, 0, 0, 0, 0, 0, 0, 0},
      {0, 0, 0, 0, 1, 0, 0, 0, 0},
      {0, 0, 0, 1, 0, 0, 0, 0, 0},
      {2, 1, 3, 4, 5, 6, 7, 8, 9},
  }};

  // Days count from 1. Of several prizes, the first and the last come half as often as the others.
  static PrizeObject draw(int day);
};
