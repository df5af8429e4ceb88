/*
 * Reduces a level to what can be compared with others: its kinds, goals, elements, holes and
 * layout. The constructor first cleans the level with asPlayed(), then folds variants of one kind
 * together with firstOfKind(), so that the color of a jar or the direction of a conveyor does not
 * make two layouts differ. openings() and nameOfKind() also serve the rules that read these
 * traits.
 */
#include "board/Traits.h"

#include <algorithm>
#include <map>

#include "rules/grid/TileFactory.h"
#include "rules/levels/TilesInfo.h"

using T = TilesInfo;

namespace {

CodeGrid mirrored(CodeGrid grid) {
  for (auto& row : grid) std::ranges::reverse(row);
  return grid;
}

int changes(const CodeGrid& one, const CodeGrid& other) {
  int count = 0;
  for (int row = 0; row < int(one.size()); ++row) {
    for (int col = 0; col < columnsOf(one); ++col) count += one[row][col] != codeAt(other, col, row);
  }
  return count;
}

bool isConveyor(int code) { return code >= T::BACK_MOVING_LEFT && code <= T::BACK_MOVING_DOWN; }

// Stones, backs and overlays, one grid below the other.
CodeGrid uncolored(const LevelData& level) {
  CodeGrid all;
  for (const CodeGrid* grid : {&level.tilesArr_LD, &level.backTilesArr_LD, &level.specTilesArr_LD}) {
    // A level of 9 rows gives 27: every grid is walked by the size of the stones' grid, so levels
    // of equal size keep the same cell at the same place.
    for (int row = 0; row < int(level.tilesArr_LD.size()); ++row) {
      auto& codes = all.emplace_back();
      for (int col = 0; col < columnsOf(level.tilesArr_LD); ++col) {
        const int code = codeAt(*grid, col, row);
        // Candies become 0 only in the stones' grid; the same number in another grid is kept.
        const bool isCandy = grid == &level.tilesArr_LD && T::isColor(code);
        // Jars and conveyors are folded, while cookies and locks keep their exact code, so a
        // change among those counts.
        codes.push_back(isCandy                                        ? 0
                        : T::isJamBottleTile(code) || isConveyor(code) ? firstOfKind(code)
                                                                       : code);
      }
    }
  }
  return all;
}

std::set<int> dealtKinds(const LevelData& level) {
  std::set<int> kinds;
  for (const ColumnColors& column : level.colColors) kinds.insert(column.colors.begin(), column.colors.end());
  // The level's own colors matter only when some column has no list. This counts lists, so it
  // relies on one list for a column at most.
  if (int(level.colColors.size()) < columnsOf(level.tilesArr_LD))
    kinds.insert(level.colors.begin(), level.colors.end());
  return kinds;
}

}  // namespace

LevelData asPlayed(LevelData level) {
  std::erase_if(level.contTiles, [&](const ContiniusTiles& rule) {
    // Rules for nuts and bubbles go when their total is 0, those for jars and eggs when `colors`
    // lacks the kind. Other types stay, so that spawnRules() can report them.
    if (rule.type == T::TILE_NUTS_DOWN || rule.type == T::BACK_BUBBLE) return rule.totalCount == 0;
    const bool isTimed = rule.type == T::TILE_SPEC_BOTTLE || rule.type == T::TILE_SPEC_ONE;
    return isTimed && std::ranges::count(level.colors, rule.type) == 0;
  });
  // A back code for which TileFactory knows a stone class is set to 0; holes are kept, whatever
  // their class.
  for (auto& row : level.backTilesArr_LD) {
    for (int& code : row)
      if (code != T::BACK_HOLE && TileFactory::getClassByType(code) != TileFactory::StoneClass::none)
        code = 0;
  }
  std::erase_if(level.otherTilesData, [&](const OtherTileData& other) {
    return codeAt(level.backTilesArr_LD, other.col, other.row) != T::BACK_COLOR_CHANGE;
  });
  return level;
}

const std::vector<Opening>& openings() {
  // A kind marked false opens like the others, but has no share or run of its own: holes, and
  // double chocolate, which counts as chocolate.
  static const std::vector<Opening> all = {
      {3, T::BACK_BREAKABLE_ONE},
      {5, T::TILE_HOLE, false},
      {8, T::BACK_LOCK_ONE},
      {9, T::TILE_COOKIES_ONE},
      {11, T::BACK_BUBBLE},
      {13, T::TILE_NUTS_DOWN},
      {14, T::BACK_BREAKABLE_TWO, false},
      {16, T::TILE_SPEC_ONE},
      {21, T::TILE_SPEC_BOTTLE},
      {27, T::BACK_ZEPHYR},
      {31, T::TILE_CHEST},
      {41, T::TILE_SOCK},
      {51, T::BACK_MOVING_LEFT},
      {61, T::TILE_SODA_MACHINE},
      {81, T::BACK_COLOR_CHANGE},
      {101, T::TILE_MIXER},
      {111, T::TILE_SPEC_PLATF},
  };
  return all;
}

int firstOfKind(int kind) {
  // Bears fall under eggs and colored jars under jars. Double chocolate stays a kind of its own,
  // because it opens at another level than the single one.
  if (T::isCookie(kind)) return T::TILE_COOKIES_ONE;
  if (T::isLock(kind)) return T::BACK_LOCK_ONE;
  if (isConveyor(kind)) return T::BACK_MOVING_LEFT;
  if (kind == T::TILE_SPEC_FROM_ONE) return T::TILE_SPEC_ONE;
  return T::isJamBottleTile(kind) ? T::TILE_SPEC_BOTTLE : kind;
}

std::string nameOfKind(int kind) {
  static const std::string COLORS[] = {"red", "yellow", "green", "blue", "violet", "orange"};
  static const std::map<int, std::string> NAMES = {{T::TILE_HOLE, "holes"},
                                                   {T::TILE_SPEC_ONE, "eggs"},
                                                   {T::TILE_SPEC_FROM_ONE, "bears"},
                                                   {T::TILE_SPEC_BOTTLE, "jars"},
                                                   {T::TILE_SPEC_PLATF, "baskets"},
                                                   {T::TILE_CHEST, "chests"},
                                                   {T::TILE_MIXER, "mixers"},
                                                   {T::TILE_NUTS_DOWN, "nuts"},
                                                   {T::TILE_SOCK, "socks"},
                                                   {T::TILE_SODA_MACHINE, "soda machines"},
                                                   {T::TILE_COOKIES_ONE, "cookies"},
                                                   {T::TILE_NOCOLOR_BOMB, "bombs"},
                                                   {T::TILE_NOCOLOR_VERT_ARROW, "arrows"},
                                                   {T::TILE_NOCOLOR_HOR_ARROW, "sideways arrows"},
                                                   {T::TILE_COLOR_KILLER, "colour balls"},
                                                   {T::TILE_NOCOLOR_CROSS_ARROW, "crosses"},
                                                   {T::BACK_LOCK_ONE, "locks"},
                                                   {T::BACK_ZEPHYR, "marshmallows"},
                                                   {T::BACK_BUBBLE, "bubbles"},
                                                   {T::BACK_BREAKABLE_ONE, "chocolate"},
                                                   {T::BACK_BREAKABLE_TWO, "double chocolate"},
                                                   {T::BACK_COLOR_CHANGE, "platforms"},
                                                   {T::BACK_MOVING_LEFT, "conveyors"}};
  // The place in COLORS is the distance from the first code: two past TILE_ONE gives green.
  if (T::isColor(kind)) return COLORS[kind - T::TILE_ONE] + " candies";
  if (T::isJamBottleTile(kind)) return COLORS[kind - T::TILE_SPEC_JAM_ONE] + " jars";
  return NAMES.contains(kind) ? NAMES.at(kind) : std::to_string(kind);
}

Traits::Traits(const LevelData& written) {
  const LevelData level = asPlayed(written);
  goalCount = int(level.elementTasks.size());
  size = std::to_string(columnsOf(level.tilesArr_LD)) + 'x' + std::to_string(level.tilesArr_LD.size());
  layout = uncolored(level);
  // A copy of the stones for now; the loop further down turns it into 1 for a hole and 0 for a
  // cell.
  holes = level.tilesArr_LD;
  kinds = dealtKinds(level);
  // Colors are counted while kinds holds only what is dealt; the codes of the board come in below.
  colors = int(std::ranges::count_if(kinds, T::isColor));
  for (const ContiniusTiles& rule : level.contTiles) kinds.insert(rule.type);
  for (const auto& row : layout) {
    for (const int code : row) {
      kinds.insert(firstOfKind(code));
      if (code == 2 || code == 3) aids.insert("doubles");  // no candy is left in the layout
      if (code >= T::TILE_NOCOLOR_BOMB && code <= T::TILE_COLOR_KILLER) aids.insert("boosters");
    }
  }
  for (const ColumnColors& column : level.colColors)
    if (column.colors != level.colors) aids.insert("columns");
  for (const Opening& opening : openings()) {
    if (opening.isElement && kinds.contains(opening.kind)) elements.insert(opening.kind);
  }
  if (kinds.contains(T::BACK_BREAKABLE_TWO)) elements.insert(T::BACK_BREAKABLE_ONE);
  for (const ElementTask& goal : level.elementTasks)
    goals.insert(T::isColor(goal.colorNum) ? T::TILE_ONE : firstOfKind(goal.colorNum));

  for (auto& row : holes) {
    for (int& code : row) code = code == T::TILE_HOLE;
    cells += int(std::ranges::count(row, 0));
  }
  isMirrored = holes == mirrored(holes);
  isRectangle = !kinds.contains(T::TILE_HOLE);
  // The smaller of the outline and its mirror image stands for both: a row 1 0 0 and a row 0 0 1
  // both give 0 0 1.
  holes = std::min(holes, mirrored(holes));
}

int Traits::changesFrom(const Traits& other) const {
  // A board and its mirror image count as equal, so the smaller number of changes is taken.
  return std::min(changes(layout, other.layout), changes(layout, mirrored(other.layout)));
}
