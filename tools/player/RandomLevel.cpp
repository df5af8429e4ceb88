/*
 * Builds a level by chance from one seed. A Maker first draws the board's size, then make() fills
 * three code grids of that size, for stones, backs and overlays, along with the supply of new
 * stones and the goals. Steps that put something worth collecting also note it in goals_, from
 * which chooseGoals() draws at the end. Since a single generator feeds all draws, adding, removing
 * or reordering one changes whatever is drawn after it for the same seed. randomLevel() hands out
 * a level only if levelFault() finds nothing wrong with it.
 */
#include "player/RandomLevel.h"

#include <algorithm>
#include <random>
#include <set>

#include "platform/base/Errors.h"
#include "rules/levels/LevelCheck.h"
#include "rules/levels/TilesInfo.h"

using T = TilesInfo;

namespace {

constexpr int WITHOUT_LESSON = 200;  // the level's number

class Maker {
 public:
  // Starts the generator and then draws the size from it, which works because chance_ is declared
  // ahead of columns_ and rows_.
  explicit Maker(unsigned long long seed) : chance_(seed), columns_(between(4, 9)), rows_(between(4, 8)) {}

  LevelData make() {
    level_.num = WITHOUT_LESSON;
    level_.moves = between(8, 20);
    level_.percents = {100, 100};
    level_.pointsToOneStar = 150;
    level_.tilesArr_LD = level_.backTilesArr_LD = level_.specTilesArr_LD =
        CodeGrid(rows_, std::vector<int>(columns_));
    // The order matters. chooseSupply() sets colors_, without which color() would divide by zero.
    // Objects come before stones, as they need untouched cells and the stones then fill only what
    // is left. Overlays look at the finished stones, and goals are chosen once goals_ is complete.
    chooseSupply();
    // The number is one of attempts: addObject() gives up when its place is taken, so fewer may
    // land.
    for (int objects = oneIn(2) ? between(1, 3) : 0; objects > 0; --objects) addObject();
    addBacks();
    addStones();
    addOverlays();
    chooseGoals();
    return level_;
  }

 private:
  // Both ends are included, and high must not be below low: with high = low - 1 the remainder
  // would be taken by zero. The plain remainder gives the same number with any standard library,
  // which std::uniform_int_distribution does not promise.
  int between(int low, int high) { return low + int(chance_() % (high - low + 1)); }
  bool oneIn(int times) { return between(1, times) == 1; }
  // The list must not be empty, or between() would get the range 0 to -1.
  int oneOf(const std::vector<int>& list) { return list[between(0, int(list.size()) - 1)]; }
  int color() { return between(1, colors_); }
  Cell anyCell() { return {between(0, columns_ - 1), between(0, rows_ - 1)}; }
  int& stone(Cell cell) { return level_.tilesArr_LD[cell.row][cell.col]; }
  int& back(Cell cell) { return level_.backTilesArr_LD[cell.row][cell.col]; }
  int& overlay(Cell cell) { return level_.specTilesArr_LD[cell.row][cell.col]; }

  // In one level of so many, on some cells.
  template <class F>
  void sometimes(int levels, F&& put) {
    // At most an eighth of the board: up to 2 cells on 4 x 4, up to 9 on 9 x 8. A cell may be
    // drawn twice, so put() must bear a repeated call.
    for (int cells = oneIn(levels) ? between(1, columns_ * rows_ / 8) : 0; cells > 0; --cells) put(anyCell());
  }

  void chooseSupply() {
    // Only boards of up to 25 cells may have three colours: 5 x 5 draws from 3 to 6, 4 x 7 from 4
    // to 6.
    colors_ = between(columns_ * rows_ <= 25 ? 3 : 4, 6);
    for (int kind = 1; kind <= colors_; ++kind) level_.colors.push_back(kind);
    for (const int kind : {T::TILE_SPEC_ONE, T::TILE_SPEC_BOTTLE}) {
      if (!oneIn(4)) continue;
      level_.colors.push_back(kind);
      if (oneIn(2)) level_.contTiles.push_back({.type = kind, .minMoves = 2, .maxMoves = 6});
      // The goal is another type than the one supplied, so the supply alone does not fulfil it.
      goals_.insert(kind == T::TILE_SPEC_ONE ? T::TILE_SPEC_FROM_ONE : T::TILE_SPEC_JAM_ONE);
    }
    for (const int kind : {T::TILE_NUTS_DOWN, T::BACK_BUBBLE}) {
      if (!oneIn(4)) continue;
      level_.contTiles.push_back(
          {.type = kind, .totalCount = 8, .minMoves = 2, .maxMoves = 8, .maxOnStage = 3});
      goals_.insert(kind);
    }
    // The kinds 1 to 3 are in any supply, since colors_ is at least 3.
    if (oneIn(5)) level_.colColors.push_back({between(0, columns_ - 1), {1, 2, 3}});
  }

  void addObject() {
    using Size = SpecialElemsTask::Dimensions;
    // Taken from the objects already placed, so one that is given up leaves no gap: the next gets
    // the same id.
    const int id = int(level_.platforms.size()) + 1;
    SpecialElemsTask object{
        .id = id, .indx = id - 1, .type = oneOf({T::TILE_SPEC_PLATF, T::TILE_SOCK, T::TILE_SODA_MACHINE})};
    object.dimensions = oneIn(2) ? Size{1, 1} : Size{2, object.type == T::TILE_SOCK ? between(2, 3) : 2};
    if (object.type == T::TILE_SOCK) object.elementTasks = {{0, between(2, 12)}};
    if (object.type == T::TILE_SPEC_PLATF) {
      object.dimensions = {3, 1};
      object.elementTasks = {{color(), between(1, 6)}};
    }
    // Keeps the whole object on the board. The largest size is 3 in either direction and the board
    // has at least 4, so the range is never empty: a width of 3 on 4 columns gives column 0 or 1.
    object.pos = {between(0, columns_ - object.dimensions.width),
                  between(0, rows_ - object.dimensions.height)};

    std::vector<Cell> cells;
    for (int i = 0; i < columns_ * rows_; ++i) {
      if (const Cell cell{i % columns_, i / columns_}; object.covers(cell)) cells.push_back(cell);
    }
    // An object that would overlap an earlier one is dropped whole, before anything has been
    // written.
    if (std::ranges::any_of(cells, [&](Cell cell) { return stone(cell) != T::TILE_RAND; })) return;
    for (const Cell cell : cells) stone(cell) = object.type;
    level_.platforms.push_back(object);
    goals_.insert(object.type);
  }

  void addBacks() {
    sometimes(2, [&](Cell cell) {
      back(cell) = between(T::BACK_BREAKABLE_ONE, T::BACK_BREAKABLE_THREE);
      // One goal code stands for all three thicknesses.
      goals_.insert(T::BACK_BREAKABLE_ONE);
    });
    for (int roads = oneIn(3) ? between(1, 2) : 0; roads > 0; --roads) addRoad();
    sometimes(4, [&](Cell cell) {
      // The cell may be drawn twice, and a second pass would add a second entry to otherTilesData
      // for it.
      if (back(cell) == T::BACK_COLOR_CHANGE) return;
      back(cell) = T::BACK_COLOR_CHANGE;
      level_.otherTilesData.push_back(
          {T::BACK_COLOR_CHANGE, cell.col, cell.row, oneIn(6) ? T::TILE_SPEC_ONE : color()});
    });
  }

  // A row, a column, a bend from edge to edge or a loop. Two of them may cross and spoil each other.
  void addRoad() {
    // Stops one short of the last column and row, so that right and bottom have room beyond it.
    const Cell corner{between(0, columns_ - 2), between(0, rows_ - 2)};
    const auto lay = [&](Cell from, Cell to, int arrow) {
      for (int row = from.row; row <= to.row; ++row) {
        for (int col = from.col; col <= to.col; ++col) back({col, row}) = arrow;
      }
    };
    const auto [left, top] = corner;
    const int right = between(left + 1, columns_ - 1), bottom = between(top + 1, rows_ - 1);
    switch (between(1, 4)) {
      case 1:
        return lay({0, bottom}, {columns_ - 1, bottom}, oneOf({T::BACK_MOVING_LEFT, T::BACK_MOVING_RIGHT}));
      case 2:
        return lay({right, 0}, {right, rows_ - 1}, oneOf({T::BACK_MOVING_UP, T::BACK_MOVING_DOWN}));
      case 3:
        lay({0, top}, {right, top}, T::BACK_MOVING_RIGHT);
        // Laid second, so that the corner cell gets the arrow down and the road turns there.
        return lay({right, top}, {right, rows_ - 1}, T::BACK_MOVING_DOWN);
      default:
        // Each side leaves its last cell to the next side, so every corner points onwards. With
        // left 2, top 1, right 4 and bottom 3: (2,1) and (3,1) go right, (4,1) and (4,2) down,
        // (4,3) and (3,3) left, (2,3) and (2,2) up.
        lay({left, top}, {right - 1, top}, T::BACK_MOVING_RIGHT);
        lay({right, top}, {right, bottom - 1}, T::BACK_MOVING_DOWN);
        lay({left + 1, bottom}, {right, bottom}, T::BACK_MOVING_LEFT);
        lay({left, top + 1}, {left, bottom}, T::BACK_MOVING_UP);
    }
  }

  void addStones() {
    const auto scatter = [&](int levels, int low, int high, bool isGoal = false) {
      sometimes(levels, [&](Cell cell) {
        // Keeps objects and stones scattered earlier, so the calls below rank by their order.
        if (stone(cell) != T::TILE_RAND) return;
        stone(cell) = between(low, high);
        if (isGoal) goals_.insert(low);
        // Seven holes in eight also replace what addBacks() put there; the eighth keeps it.
        if (low == T::TILE_HOLE && !oneIn(8)) back(cell) = T::BACK_HOLE;
        if (low == T::BACK_ZEPHYR) overlay(cell) = low;
      });
    };
    scatter(2, T::TILE_HOLE, T::TILE_HOLE);
    scatter(4, T::TILE_EMPTY, T::TILE_EMPTY);
    scatter(5, T::TILE_SPEC_ONE, T::TILE_SPEC_BOTTLE);
    scatter(6, T::TILE_SPEC_JAM_ONE, T::TILE_SPEC_JAM_TWO, true);
    scatter(3, T::TILE_COOKIES_ONE, T::TILE_COOKIES_FIVE);
    scatter(2, T::TILE_NOCOLOR_BOMB, T::TILE_COLOR_KILLER, true);
    scatter(4, T::BACK_ZEPHYR, T::BACK_ZEPHYR);
    for (const int type : {T::TILE_CHEST, T::TILE_MIXER, T::TILE_NUTS_DOWN}) scatter(5, type, type, true);
  }

  void addOverlays() {
    const auto cover = [&](int levels, int low, int high, bool coversAnyStone) {
      sometimes(levels, [&](Cell cell) {
        const int type = stone(cell);
        const bool isCandy = type >= T::TILE_RAND && type <= T::TILE_SPEC_FROM_ONE;
        const bool isLoose = type == T::TILE_SPEC_BOTTLE || type == T::TILE_NUTS_DOWN ||
                             T::isJamBottleTile(type) ||
                             (type >= T::TILE_NOCOLOR_BOMB && type <= T::TILE_COLOR_KILLER);
        // A later cover() replaces an earlier overlay on the same cell.
        if (isCandy || (coversAnyStone && isLoose)) overlay(cell) = between(low, high);
      });
    };
    cover(3, 2, 3, false);
    cover(3, T::BACK_LOCK_ONE, T::BACK_LOCK_FIVE, true);
    cover(4, T::BACK_BUBBLE, T::BACK_BUBBLE, true);
    cover(12, T::BACK_ZEPHYR, T::BACK_ZEPHYR, true);
  }

  // Not everything on the board is a goal, and a fifth goal has to wait.
  void chooseGoals() {
    // The colour is always in, so the level has a goal even if nothing else was noted or kept.
    std::vector<int> kinds{color()};
    if (oneIn(4)) goals_.insert(T::TILE_NOCOLOR_VERT_ARROW);
    std::ranges::copy_if(goals_, std::back_inserter(kinds), [&](int) { return !oneIn(3); });
    // goals_ is sorted by code and the colour stands first, so without this the front places would
    // favour the same kinds. Turned by 2, {a, b, c} becomes {c, a, b}.
    std::rotate(kinds.begin(), kinds.begin() + between(0, int(kinds.size()) - 1), kinds.end());
    for (const int kind : kinds) {
      const int count = T::isColor(kind) ? between(5, 40) : between(1, 2);
      level_.elementTasks.push_back({kind, count, int(level_.elementTasks.size())});
    }
  }

  std::mt19937_64 chance_;
  const int columns_, rows_;
  int colors_ = 0;
  std::set<int> goals_;  // that would make sense
  LevelData level_;
};

}  // namespace

LevelData randomLevel(unsigned long long seed) {
  LevelData level = Maker(seed).make();
  // An empty string means that the level is accepted. Anything else is a mistake of the Maker, and
  // throwing keeps such a level from being played.
  if (const std::string fault = levelFault(level); !fault.empty()) throw Error("A random level has " + fault);
  return level;
}
