#pragma once
#include <algorithm>
#include <vector>

#include "play/StatisticData.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

// What five more moves cost at the first, second, third and every later offer of one attempt.
struct PreDefeatConfig {
  int price;
  std::vector<SelectedBooster> boosters;  // come with them for free
  int StatisticData::*counter;

  static const PreDefeatConfig& ofOffer(int number) {  // from 1
    constexpr int POP = TilesInfo::TILE_NOCOLOR_BOMB, VERTICAL = TilesInfo::TILE_NOCOLOR_VERT_ARROW;
    constexpr int HORIZONTAL = TilesInfo::TILE_NOCOLOR_HOR_ARROW, CROSS = TilesInfo::TILE_NOCOLOR_CROSS_ARROW;
    static const PreDefeatConfig OFFERS[] = {
        {GamePlayConfig::PLUS_5_MOVES_COST, {}, &StatisticData::continues_one},
        {15, {{POP, 2}}, &StatisticData::continues_two},
        {21, {{POP, 3}, {HORIZONTAL, 5}}, &StatisticData::continues_three},
        {28, {{POP, 5}, {VERTICAL, 7}, {CROSS, 11}}, &StatisticData::continues_next}};
    return OFFERS[std::clamp<int>(number, 1, std::size(OFFERS)) - 1];
  }
};
