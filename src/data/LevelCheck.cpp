/*
 * Looks for the first fault that makes a level unfit and returns it as text, or an empty string if
 * there is none. The checks build on each other: the sizes of the grids come first, then colours,
 * goals and objects, and the walk over the cells comes last, relying on the sizes and comparing
 * the codes with the object records.
 */
#include "data/LevelCheck.h"

#include <algorithm>

#include "data/TilesInfo.h"
#include "solver/BoardCells.h"
#include "solver/TileFactory.h"

namespace {

// An empty list passes, so the level's own colours need the separate test of their number.
bool canBeDealt(const std::vector<int>& kinds) {
  return std::ranges::all_of(kinds, [](int kind) {
    return TilesInfo::isColor(kind) || kind == TilesInfo::TILE_SPEC_ONE ||
           kind == TilesInfo::TILE_SPEC_BOTTLE;
  });
}

bool canBeGoal(int kind) {
  return kind == TilesInfo::BACK_BUBBLE || kind == TilesInfo::BACK_BREAKABLE_ONE ||
         TileFactory::getClassByType(kind) != TileFactory::StoneClass::none;
}

// Subtracts instead of adding start and length, which could overflow for a huge start. A width of
// 3 from column 7 on a board of 9 fails, as 7 > 9 - 3.
bool isInside(int start, int length, int end) { return start >= 0 && length <= end && start <= end - length; }

bool hasShape(const SpecialElemsTask& object) {
  const auto [width, height] = object.dimensions;
  switch (object.type) {
    case TilesInfo::TILE_SPEC_PLATF:
      return width >= 1 && height >= 1;
    case TilesInfo::TILE_SOCK:
      return (width == 1 && height == 1) || (width == 2 && (height == 2 || height == 3));
    case TilesInfo::TILE_SODA_MACHINE:
      return width == height && (width == 1 || width == 2);
    default:
      return false;
  }
}

}  // namespace

std::string levelFault(const LevelData& level) {
  const CodeGrid& tiles = level.tilesArr_LD;
  const int rows = int(tiles.size()), columns = columnsOf(tiles);
  if (rows == 0 || rows > BoardCells::MAX_ROWS || columns > BoardCells::MAX_COLUMNS) {
    return "a board of " + std::to_string(columns) + " x " + std::to_string(rows);
  }
  for (const CodeGrid* grid : {&tiles, &level.backTilesArr_LD, &level.specTilesArr_LD}) {
    // The back and special grids may be left out altogether, but one that is present must match
    // the stones' grid in both directions.
    if (!grid->empty() && int(grid->size()) != rows) return "grids of unequal height";
    for (const auto& row : *grid) {
      if (int(row.size()) != columns) return "rows of unequal length";
    }
  }
  if (level.moves < 1) return "no moves";
  if (level.colors.size() < TilesInfo::STONE_MIN_CNT || !canBeDealt(level.colors)) return "unfit colors";
  int goals = 0;
  for (const ElementTask& task : level.elementTasks) {
    // A goal without a positive count is passed over, whatever its kind, and doesn't count as a
    // goal; a level with nothing else ends in "no goals".
    if (task.count <= 0) continue;
    if (!canBeGoal(task.colorNum)) return "an unknown goal " + std::to_string(task.colorNum);
    ++goals;
  }
  if (goals == 0) return "no goals";
  for (const ColumnColors& column : level.colColors) {
    if (!canBeDealt(column.colors)) return "unfit colors of column " + std::to_string(column.col);
  }
  for (const SpecialElemsTask& object : level.platforms) {
    const auto [width, height] = object.dimensions;
    // The shape is tested first, so isInside gets lengths of at least 1.
    if (!hasShape(object) || !isInside(object.pos.col, width, columns) ||
        !isInside(object.pos.row, height, rows)) {
      return "an unfit object " + std::to_string(object.id);
    }
  }
  for (const OtherTileData& other : level.otherTilesData) {
    if (other.int_param_1 > TilesInfo::TILE_SPEC_ONE) return "a platform of an unknown color";
  }

  for (int row = 0; row < rows; ++row) {
    for (int col = 0; col < columns; ++col) {
      // In range without a test, since every row was found to have `columns` codes.
      const int type = tiles[row][col];
      const std::string place = " at " + std::to_string(col) + ',' + std::to_string(row);
      if (type != TilesInfo::TILE_RAND &&
          TileFactory::getClassByType(type) == TileFactory::StoneClass::none) {
        return "unknown code " + std::to_string(type) + place;
      }
      const auto covering = std::ranges::count_if(level.platforms, [&](const SpecialElemsTask& object) {
        return object.covers({col, row});
      });
      const bool isPart = type == TilesInfo::TILE_SPEC_PLATF || type == TilesInfo::TILE_SOCK ||
                          type == TilesInfo::TILE_SODA_MACHINE;
      const bool isOfKind = std::ranges::any_of(level.platforms, [&](const SpecialElemsTask& object) {
        return object.type == type && object.covers({col, row});
      });
      // A part of an object needs exactly one record over it, of its own type; other cells need
      // none. Two overlapping baskets give 2 and are refused, and so is a sock's cell under a
      // basket's record.
      if (covering != (isPart ? 1 : 0) || isPart != isOfKind) return "an object without its record" + place;
    }
  }
  return {};
}
