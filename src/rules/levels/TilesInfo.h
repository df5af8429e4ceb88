#pragma once

// The one numbering of everything that stands on a cell or is counted by a goal.
struct TilesInfo {
  static constexpr int TILE_HOLE = -1;
  static constexpr int TILE_RAND = 0;

  static constexpr int TILE_ONE = 1;    // red
  static constexpr int TILE_TWO = 2;    // yellow
  static constexpr int TILE_THREE = 3;  // green
  static constexpr int TILE_FORE = 4;   // blue
  static constexpr int TILE_FIVE = 5;   // violet
  static constexpr int TILE_SIX = 6;    // orange
  static constexpr int STONE_TYPE_START = TILE_ONE;
  static constexpr int STONE_TYPE_END = TILE_SIX;
  static constexpr int STONE_MIN_CNT = 3;  // fewest colours a level may deal

  static constexpr int TILE_SPEC_ONE = 7;       // egg
  static constexpr int TILE_SPEC_FROM_ONE = 8;  // chick, hatched from eggs
  static constexpr int TILE_SPEC_BOTTLE = 9;    // empty jam bottle
  static constexpr int TILE_SPEC_PLATF = 11;    // cell of a basket
  static constexpr int TILE_CHEST = 12;
  static constexpr int TILE_MIXER = 13;
  static constexpr int TILE_NUTS_DOWN = 14;
  static constexpr int TILE_SOCK = 15;              // cell of a sock
  static constexpr int TILE_SODA_MACHINE = 16;      // cell of a soda machine
  static constexpr int TILE_SODA_BOTTLE = 17;       // only the picture of a goal
  static constexpr int TILE_SODA_BIG_MACHINE = 18;  // only an entry of the editor's palette

  static constexpr int TILE_SPEC_JAM_ONE = 20;  // jam bottle of colour n: 19 + n
  static constexpr int TILE_SPEC_JAM_TWO = 21;
  static constexpr int TILE_SPEC_JAM_THREE = 22;
  static constexpr int TILE_SPEC_JAM_FORE = 23;
  static constexpr int TILE_SPEC_JAM_FIVE = 24;
  static constexpr int TILE_SPEC_JAM_SIX = 25;

  static constexpr int TILE_COOKIES_ONE = 31;  // cookie of n layers: 30 + n
  static constexpr int TILE_COOKIES_TWO = 32;
  static constexpr int TILE_COOKIES_THREE = 33;
  static constexpr int TILE_COOKIES_FORE = 34;
  static constexpr int TILE_COOKIES_FIVE = 35;

  static constexpr int TILE_NOCOLOR_BOMB = 40;
  static constexpr int TILE_NOCOLOR_VERT_ARROW = 41;
  static constexpr int TILE_NOCOLOR_HOR_ARROW = 42;
  static constexpr int TILE_NOCOLOR_CROSS_ARROW = 43;
  static constexpr int TILE_COLOR_KILLER = 44;

  static constexpr int TILE_MB_ROMB_BOMB = 45;  // boosters of the panel
  static constexpr int TILE_MB_PLUS_BOMB = 46;
  static constexpr int TILE_MB_TRIANGLE_BOMB = 47;
  static constexpr int TILE_MB_COLOR_CHANGER = 48;
  static constexpr int TILE_MB_FORE_BOOSTER = 49;
  static constexpr int TILE_MB_SECOND_BOOSTER = 50;

  static constexpr int BACK_LOCK_ONE = 51;  // lock of n layers: 50 + n
  static constexpr int BACK_LOCK_TWO = 52;
  static constexpr int BACK_LOCK_THREE = 53;
  static constexpr int BACK_LOCK_FORE = 54;
  static constexpr int BACK_LOCK_FIVE = 55;
  static constexpr int BACK_ZEPHYR = 56;  // a stone as well as what lies on it
  static constexpr int BACK_BUBBLE = 57;

  static constexpr int BACK_HOLE = -1;
  static constexpr int BACK_BREAKABLE_ONE = 61;  // chocolate of n layers: 60 + n
  static constexpr int BACK_BREAKABLE_TWO = 62;
  static constexpr int BACK_BREAKABLE_THREE = 63;
  static constexpr int BACK_COLOR_CHANGE = 70;
  static constexpr int BACK_MOVING_LEFT = 71;
  static constexpr int BACK_MOVING_UP = 72;
  static constexpr int BACK_MOVING_RIGHT = 73;
  static constexpr int BACK_MOVING_DOWN = 74;
  static constexpr int BACK_COLOR_CHANGE_ONE = 75;  // only pictures, up to the egg
  static constexpr int BACK_COLOR_CHANGE_TWO = 76;
  static constexpr int BACK_COLOR_CHANGE_THREE = 77;
  static constexpr int BACK_COLOR_CHANGE_FORE = 78;
  static constexpr int BACK_COLOR_CHANGE_FIVE = 79;
  static constexpr int BACK_COLOR_CHANGE_SIX = 80;
  static constexpr int BACK_COLOR_CHANGE_EGG = 81;

  static constexpr int TILE_EMPTY = 200;

  static constexpr const char* TASK_BREAKABLE = "match1Back";  // picture of the chocolate goal

  static constexpr bool isJamBottleTile(int typeTile) {
    return typeTile >= TILE_SPEC_JAM_ONE && typeTile <= TILE_SPEC_JAM_SIX;
  }
  static constexpr bool isColor(int type) { return type >= STONE_TYPE_START && type <= STONE_TYPE_END; }
  static constexpr bool isCookie(int type) { return type >= TILE_COOKIES_ONE && type <= TILE_COOKIES_FIVE; }
  static constexpr bool isLock(int code) { return code >= BACK_LOCK_ONE && code <= BACK_LOCK_FIVE; }
  // One of the cells of a basket, sock or soda machine.
  static constexpr bool isObjectCell(int type) {
    return type == TILE_SPEC_PLATF || type == TILE_SOCK || type == TILE_SODA_MACHINE;
  }
};
