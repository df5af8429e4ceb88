#pragma once
#include "basics/ShortList.h"
#include "rules/grid/BoardCells.h"
#include "rules/grid/StoneBase.h"

// A move that the player could make: a swap that makes a match, or a booster that can be fired.
struct PossibleMatchInfo {
  enum Direction : std::uint8_t { DIR_NONE, DIR_UP, DIR_DOWN, DIR_LEFT, DIR_RIGHT };
  enum Type : std::uint8_t { TYPE_HOR, TYPE_VER, TYPE_CROSS, TYPE_QUAD, TYPE_BOOSTER };

  Direction dir;  // where the moved stone goes; DIR_NONE for a booster
  Type type;
  std::uint8_t len;  // stones of the match, the moved one first; 1 for a booster
  std::uint8_t places[BoardCells::MAX_COLUMNS + BoardCells::MAX_ROWS];

  Cell cell(int index) const { return BoardCells::cellOf(places[index]); }
  Ref<StoneBase> movedStone() const;  // as they stand on the board now
  Stones stones() const;
};

// A cell offers at most two squares and three lines in each direction, or its booster.
using PossibleMoves = ShortList<PossibleMatchInfo, 21>;
