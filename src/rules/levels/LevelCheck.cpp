/*
 * Finds out why a level can't be played and says so in words; an empty text means no fault.
 * boardFault runs the grid, play, record and cell checks in that order and stops at the first
 * fault. endlessFault looks for boards that would go on without end, and counts on rows of equal
 * length and known colors. levelFault therefore calls it only after boardFault has found nothing.
 */
#include "rules/levels/LevelCheck.h"

#include <algorithm>
#include <bit>

#include "rules/grid/BoardCells.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/TilesInfo.h"

namespace {

bool canBeDealt(const std::vector<int>& kinds) {
  // An empty list passes; for a column this means that dealtIn falls back to the level's colors.
  return std::ranges::all_of(kinds, [](int kind) {
    return TilesInfo::isColor(kind) || kind == TilesInfo::TILE_SPEC_ONE ||
           kind == TilesInfo::TILE_SPEC_BOTTLE;
  });
}

bool canBeGoal(int kind) {
  return kind == TilesInfo::BACK_BUBBLE || kind == TilesInfo::BACK_BREAKABLE_ONE ||
         TileFactory::getClassByType(kind) != TileFactory::StoneClass::none;
}

// Compares with end - length, so a huge start can't overflow a sum. Start 8 and length 2 in 9
// columns fail, as 8 is more than 7.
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

std::string gridFault(const LevelData& level) {
  const CodeGrid& tiles = level.tilesArr_LD;
  const int rows = int(tiles.size()), columns = columnsOf(tiles);
  if (rows == 0 || rows > BoardCells::MAX_ROWS || columns > BoardCells::MAX_COLUMNS) {
    return "a board of " + std::to_string(columns) + " x " + std::to_string(rows);
  }
  for (const CodeGrid* grid : {&tiles, &level.backTilesArr_LD, &level.specTilesArr_LD}) {
    // The back and special grids may be empty; otherwise they must match the tiles in height and
    // width.
    if (!grid->empty() && int(grid->size()) != rows) return "grids of unequal height";
    for (const auto& row : *grid) {
      if (int(row.size()) != columns) return "rows of unequal length";
    }
  }
  return {};
}

std::string playFault(const LevelData& level) {
  if (level.moves < 1) return "no moves";
  if (level.colors.size() < TilesInfo::STONE_MIN_CNT || !canBeDealt(level.colors)) return "unfit colors";
  for (const ColumnColors& column : level.colColors) {
    if (!canBeDealt(column.colors)) return "unfit colors of column " + std::to_string(column.col);
  }
  int goals = 0;
  for (const ElementTask& task : level.elementTasks) {
    // Goals of count 0 or less are skipped unchecked, so a list of only such goals ends as "no
    // goals".
    if (task.count <= 0) continue;
    if (!canBeGoal(task.colorNum)) return "an unknown goal " + std::to_string(task.colorNum);
    ++goals;
  }
  return goals == 0 ? "no goals" : "";
}

std::string recordFault(const LevelData& level) {
  const int rows = int(level.tilesArr_LD.size()), columns = columnsOf(level.tilesArr_LD);
  for (const SpecialElemsTask& object : level.platforms) {
    const auto [width, height] = object.dimensions;
    // hasShape goes first: it leaves only positive sizes for isInside.
    if (!hasShape(object) || !isInside(object.pos.col, width, columns) ||
        !isInside(object.pos.row, height, rows)) {
      return "an unfit object " + std::to_string(object.id);
    }
    if (object.type == TilesInfo::TILE_SOCK && object.elementTasks.empty()) {
      return "a sock without a goal " + std::to_string(object.id);
    }
    const auto isSame = [&](const auto& other) { return other.type == object.type && other.id == object.id; };
    // The object counts itself, so more than 1 means a twin. The same id under another type is
    // allowed.
    if (std::ranges::count_if(level.platforms, isSame) > 1) return "two objects " + std::to_string(object.id);
  }
  for (const OtherTileData& other : level.otherTilesData) {
    if (other.int_param_1 > TilesInfo::TILE_SPEC_ONE) return "a platform of an unknown color";
  }
  return {};
}

// The cells of objects lie in one record each, of their own type; all other cells in none.
bool fitsRecords(const LevelData& level, Cell cell, int type) {
  int covering = 0, ofItsType = 0;
  for (const SpecialElemsTask& object : level.platforms) {
    if (!object.covers(cell)) continue;
    ++covering;
    ofItsType += object.type == type;
  }
  // An object cell needs one record over it, of its own type: 1 and 1. Other cells need 0 and 0.
  // An object cell under a single record of another type gives 1 and 0 and fails.
  const int wanted = TilesInfo::isObjectCell(type) ? 1 : 0;
  return covering == wanted && ofItsType == wanted;
}

std::string cellFault(const LevelData& level) {
  for (int row = 0; row < int(level.tilesArr_LD.size()); ++row) {
    for (int col = 0; col < columnsOf(level.tilesArr_LD); ++col) {
      const int type = level.tilesArr_LD[row][col];
      const std::string place = " at " + std::to_string(col) + ',' + std::to_string(row);
      const bool isKnown =
          type == TilesInfo::TILE_RAND || TileFactory::getClassByType(type) != TileFactory::StoneClass::none;
      if (!isKnown) return "unknown code " + std::to_string(type) + place;
      if (!fitsRecords(level, {col, row}, type)) return "an object without its record" + place;
    }
  }
  return {};
}

// What new stones of the column are: a bit for each kind.
int dealtIn(const EditingLevelData& level, int col) {
  // Colors 1 and 4 give 2 + 16 = 18. A missing or empty column list falls back to the level's
  // colors.
  const auto column = std::ranges::find(level.colColors, col, &ColumnColors::col);
  const bool hasList = column != level.colColors.end() && !column->colors.empty();
  int kinds = 0;
  for (const int kind : hasList ? column->colors : level.colors) kinds |= 1 << kind;
  return kinds;
}

// Three cells in a row that only ever get one and the same color match and fill again, without end.
std::string refillFault(const EditingLevelData& level) {
  const int rows = int(level.tilesArr.size()), columns = columnsOf(level.tilesArr);
  // Past the left and right edge counts as a hole. The row isn't checked, so it must lie on the
  // board.
  const auto isHole = [&](int col, int row) {
    return col < 0 || col >= columns || level.tilesArr[row][col] == TilesInfo::TILE_HOLE;
  };
  const auto isWall = [&](int col, int row) {
    return isHole(col, row) || level.tilesArr[row][col] == TilesInfo::TILE_MIXER ||
           level.tilesArr[row][col] == TilesInfo::TILE_SODA_MACHINE;
  };
  // Filled from the top row down, since a cell takes its bits from the finished row above. Walls
  // keep 0.
  CodeGrid kinds(rows, std::vector<int>(columns));  // that come to a cell
  for (int row = 0; row < rows; ++row) {
    for (int col = 0; col < columns; ++col) {
      if (isWall(col, row)) continue;
      const auto at = [&kinds, col, row](int left, int up) { return codeAt(kinds, col - left, row - up); };
      // New stones enter in the top row, and below a hole that has walls on both sides.
      if (row == 0 || (isHole(col, row - 1) && isWall(col - 1, row - 1) && isWall(col + 1, row - 1)))
        kinds[row][col] = dealtIn(level, col);
      else  // past a wall, stones slide in from both sides
        kinds[row][col] = isWall(col, row - 1) ? at(1, 1) | at(-1, 1) : at(0, 1);
      const int own = at(0, 0);
      // One bit means one kind, and a bit below that of TILE_SPEC_ONE means a color: color 3 alone
      // is 8. A cell that no stone reaches has 0, which is no single bit.
      const bool isOneColor = std::has_single_bit(unsigned(own)) && own < 1 << TilesInfo::TILE_SPEC_ONE;
      // Looking left and up is enough, because a line of three is met at its last cell.
      const bool isLine = (at(1, 0) == own && at(2, 0) == own) || (at(0, 1) == own && at(0, 2) == own);
      if (isOneColor && isLine)
        return "Add a color to column " + std::to_string(col + 1) + " of " + std::to_string(columns) + '.';
    }
  }
  return {};
}

// It takes the stones above it again and again, and is never full.
bool isBottomless(const SpecialElemsTask& object) {
  // The wide type keeps the sum of large counts from overflowing. A basket without a goal list
  // passes; one with goals whose counts add up to 0 or less does not.
  long long wanted = 0;
  for (const ElementTask& task : object.elementTasks) wanted += task.count;
  return object.type == TilesInfo::TILE_SPEC_PLATF && !object.elementTasks.empty() && wanted <= 0;
}

}  // namespace

std::string boardFault(const LevelData& level) {
  // The later checks rely on the earlier ones.
  for (const auto faultOf : {gridFault, playFault, recordFault, cellFault}) {
    if (std::string fault = faultOf(level); !fault.empty()) return fault;
  }
  return {};
}

std::string endlessFault(const EditingLevelData& level) {
  if (std::ranges::any_of(level.platforms, isBottomless)) return "Add basket goals.";
  return refillFault(level);
}

std::string levelFault(const LevelData& level) {
  if (std::string fault = boardFault(level); !fault.empty()) return fault;
  // boardFault reads tilesArr_LD but refillFault reads tilesArr, hence the conversion.
  const std::string advice = endlessFault(EditingLevelData(level));
  return advice.empty() ? "" : "no end. " + advice;
}
