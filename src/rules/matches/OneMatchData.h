#pragma once
#include <memory>
#include <optional>

#include "rules/grid/StoneBase.h"
#include "rules/matches/MatchFormData.h"

struct CreateStonesData;

// One thing to resolve on the board: a match, a booster that fires, a pair that merges ...
struct OneMatchData {
  enum Type {
    TYPE_NONE,
    TYPE_SIMPLE,
    TYPE_PLATFORM,      // stones that go into baskets
    TYPE_DOWN,          // nuts on the last row
    TYPE_BOTTLE,        // a candy fills an empty jam bottle
    TYPE_DOUBLE,        // two equal stones merge
    TYPE_BOOSTER,       // a swapped booster fires
    TYPE_MEGA_BOOSTER,  // two swapped boosters fire together
    TYPE_SOCK,          // a match beside a sock
    TYPE_END_LVL,       // boosters left over after a win
    TYPE_ACT_BY_BOOSTER,
    FOR_BOOSTER_CREATE,
    FOR_ONE_BOOSTER_CREATE,
    TYPE_MB_COLOR_CHANGER,  // the panel's boosters, used on one cell
    TYPE_MB_FORE_BOOSTER,
    TILE_MB_SECOND_BOOSTER,
    TYPE_MB_ROMB,
    TYPE_MB_CROSS,
    TYPE_MB_TRIANGLE,
    TILE_AFTER_CK_CHANGE_BOOSTER,  // a stone that a colour killer turns into a booster
    TYPE_NEIGHBOUR,                // a hit on an obstacle, for the score only
    TYPE_BOOSTER_SCORE,
  };
  enum MegaBooster {
    MEGA_BOOSTER_NONE,
    MEGA_BOOSTER_MEGABOMB,
    MEGA_BOOSTER_MBOMB_HORIZ,
    MEGA_BOOSTER_MBOMB_VERTIC,
    MEGA_BOOSTER_MBOMB_CROSS,
    MEGA_BOOSTER_CROSS,
    MEGA_BOOSTER_HOR_PL_CROSS,
    MEGA_BOOSTER_VERT_PL_CROSS,
    MEGA_BOOSTER_MEGACROSS,
    MEGA_BOOSTER_MEGACOLOR,
    MEGA_BOOSTER_COLOR_PL_BOMB,
    MEGA_BOOSTER_COLOR_PL_HORIZ,
    MEGA_BOOSTER_COLOR_PL_VERT,
    MEGA_BOOSTER_COLOR_PL_CROSS,
  };
  static constexpr int NO_KIND = -404;

  Stones tiles;                   // as they were found
  std::vector<Cell> coordinates;  // what actions and scores work from
  Type type = TYPE_NONE;
  bool needCreateSomething = false;
  int typeForCreate = 0;
  int matchType = 0;  // kind of its stones, for the score
  MegaBooster megaBoosterType = MEGA_BOOSTER_NONE;
  bool needBreakeChoko = true;
  std::optional<MatchFormData> matchForm;
  Ref<StoneBase> neighbour;  // TYPE_NEIGHBOUR: what was hit, and its points
  int neighbourScore = 0;
  std::shared_ptr<CreateStonesData> someData;  // TILE_AFTER_CK_CHANGE_BOOSTER: what to create

  bool isPanelBooster() const { return type >= TYPE_MB_COLOR_CHANGER && type <= TYPE_MB_TRIANGLE; }
  // Whether it also hits the obstacles beside it.
  bool isCanTouchNeiboh() const { return type != FOR_ONE_BOOSTER_CREATE && !isPanelBooster(); }
  int getElemType() const;  // kind of the stone now on the first cell, or NO_KIND
  Stones getVecTilesFromCoords() const;
  void convertToCoord();
  int matchLen() const { return int(coordinates.size()); }
};
