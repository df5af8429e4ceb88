/*
 * Writes a stone's answers into the three arrays at one place; they are a snapshot, so a changed
 * stone must be put again.
 */
#include "rules/grid/BoardCells.h"

#include "rules/grid/StoneBase.h"

void BoardCells::put(int col, int row, const StoneBase& stone) {
  const int place = placeOf(col, row);
  kind[place] = stone.isCanCreateMatch() ? std::uint8_t(stone.type) : 0;
  weight[place] = std::uint8_t(stone.tileCounter());
  state[place] = (stone.isTileMovable() ? MOVABLE : 0) |
                 (stone.type == TilesInfo::TILE_SPEC_BOTTLE ? EMPTY_JAR : 0) |
                 (stone.isBoosterTile() ? BOOSTER : 0);
}
