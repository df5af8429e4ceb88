/*
 * Checks a level's board in two ways: by reading its codes, and by playing it in the shared
 * Solver. broken first looks at the codes cell by cell, then at what cells need from their
 * surroundings, at platforms and at objects of several cells. The trials in the Solver run only if
 * the size and the codes were in order. They replace whatever board the Solver held. Faults gather
 * as texts in one list, which broken moves out at the end, so an object serves for one call.
 */
#include "board/BoardRules.h"

#include <algorithm>
#include <set>

#include "rules/grid/MovingTilesManagerSec.h"
#include "rules/grid/Solver.h"
#include "rules/levels/TilesInfo.h"

using T = TilesInfo;

namespace {

constexpr int DEALS = 20;  // of the first board

class BoardRules {
 public:
  explicit BoardRules(const LevelData& level)
      : level_(level), rows_(int(level.tilesArr_LD.size())), columns_(columnsOf(level.tilesArr_LD)) {}

  std::vector<std::string> broken() {
    expect(rows_ >= 4 && columns_ >= 4, "a small board");
    for (int row = 0; row < rows_; ++row) {
      for (int col = 0; col < columns_; ++col) codes({col, row});
    }
    // Taken here on purpose: faults found further down do not keep the board from being dealt,
    // while a small board or an odd code does.
    const bool canBeDealt = faults_.empty();
    for (int row = 0; row < rows_; ++row) {
      for (int col = 0; col < columns_; ++col) places({col, row});
    }
    platformColors();
    for (const SpecialElemsTask& object : level_.platforms) objectOfCells(object);
    if (canBeDealt) {
      deals();
      fills();
    }
    return std::move(faults_);
  }

 private:
  void expect(bool isTrue, const std::string& fault) {
    if (!isTrue) faults_.push_back(fault);
  }
  void expect(bool isTrue, const std::string& fault, Cell cell) { expect(isTrue, fault + placeText(cell)); }

  int stone(Cell cell) const { return codeAt(level_.tilesArr_LD, cell.col, cell.row); }
  int back(Cell cell) const { return codeAt(level_.backTilesArr_LD, cell.col, cell.row); }
  int over(Cell cell) const { return codeAt(level_.specTilesArr_LD, cell.col, cell.row); }
  bool isOnBoard(Cell cell) const {
    // The bounds come first, and a hole counts as off the board.
    return cell.col >= 0 && cell.col < columns_ && cell.row >= 0 && cell.row < rows_ &&
           stone(cell) != T::TILE_HOLE;
  }
  // Opened by matches beside it.
  static bool isHit(int type) {
    return type == T::TILE_CHEST || type == T::TILE_MIXER || type == T::BACK_ZEPHYR || T::isCookie(type);
  }
  // No candy ever stands there, or not before an object of several cells is done.
  bool isClosed(Cell cell) const {
    return !isOnBoard(cell) || stone(cell) == T::TILE_MIXER || T::isObjectCell(stone(cell));
  }

  void codes(Cell cell) {
    static const std::set<int> BACKS = {-1, 0, 61, 62, 70, 71, 72, 73, 74};
    static const std::set<int> OVERS = {0, 2, 3, 51, 52, 53, 54, 55, 56, 57};
    const int type = stone(cell);
    expect(BACKS.contains(back(cell)), "an unknown back code", cell);
    expect(OVERS.contains(over(cell)), "an unknown overlay", cell);
    expect(type < T::TILE_MB_ROMB_BOMB || type == T::BACK_ZEPHYR || type == T::TILE_EMPTY, "a strange stone",
           cell);
    // Both sides are compared as truth values: a hole must be in both arrays or in neither. The
    // marshmallow below follows the same rule with the overlay.
    expect((type == T::TILE_HOLE) == (back(cell) == T::BACK_HOLE), "half a hole", cell);
    expect((type == T::BACK_ZEPHYR) == (over(cell) == T::BACK_ZEPHYR), "half a marshmallow", cell);
    const bool isBare = isHit(type) || T::isObjectCell(type) || type == T::TILE_HOLE || type == T::TILE_EMPTY;
    // The marshmallow needs its exception because it counts as bare, yet the check above demands
    // its overlay.
    expect(over(cell) == 0 || type == T::BACK_ZEPHYR || !isBare, "an overlay without a candy", cell);
  }

  void places(Cell cell) {
    const int type = stone(cell);
    const bool isCandy = !isHit(type) && !T::isObjectCell(type) && type != T::TILE_HOLE;
    const bool isLocked = T::isLock(over(cell));
    if (isHit(type)) expect(isReached(cell), "no match can happen beside it", cell);
    if (back(cell) == T::BACK_COLOR_CHANGE) expect(isCandy, "no place for a platform", cell);
    if (wayOf(cell) != Cell{0, 0}) {
      expect(isCandy && !isLocked, "no place for a conveyor", cell);
      expect(isRoad(cell), "a conveyor that leads nowhere", cell);
    }
    const bool hasNuts =
        std::ranges::count(level_.elementTasks, T::TILE_NUTS_DOWN, &ElementTask::colorNum) > 0;
    // A nut must be able to fall all the way, so below an open cell there must be another open
    // one; the last row has nothing below it. With a hole at row 5, the cell at row 4 is reported.
    if (hasNuts && !isClosed(cell) && cell.row < rows_ - 1) {
      expect(!isClosed({cell.col, cell.row + 1}), "a nut is stopped", cell);
    }
  }

  // Some line of three has room right beside the cell.
  bool isReached(Cell cell) const {
    const auto [col, row] = cell;
    for (const auto [x, y] : {Cell{col - 1, row}, {col + 1, row}, {col, row - 1}, {col, row + 1}}) {
      // Slides the line of three over the neighbour: for x = 4 it tries 4 to 6, 3 to 5 and 2 to 4,
      // and likewise in the column. Cells off the board count as closed, so lines that stick out
      // fail.
      for (int shift = 0; shift < 3; ++shift) {
        bool isRow = true, isColumn = true;
        for (int i = 0; i < 3; ++i) {
          isRow &= !isClosed({x - shift + i, y});
          isColumn &= !isClosed({x, y - shift + i});
        }
        if (isRow || isColumn) return true;
      }
    }
    return false;
  }

  Cell wayOf(Cell cell) const {
    BackTileBase tile;
    // isRoad steps over the edge and asks there too; such cells, and holes, get type 0 in place of
    // a back code.
    tile.type = isOnBoard(cell) ? back(cell) : 0;
    return tile.getPlatformDirection();
  }

  // Part of a closed loop, or of a straight road from edge to edge.
  bool isRoad(Cell cell) const {
    Cell at = cell;
    // The limit is the number of cells, the longest a loop can be. Without it, a way that runs
    // into a loop not holding this cell would never end.
    for (int i = 0; i < rows_ * columns_; ++i) {
      const Cell way = wayOf(at);
      at = {at.col + way.col, at.row + way.row};
      if (at == cell) return true;
      if (wayOf(at) == Cell{0, 0}) break;
    }
    const Cell way = wayOf(cell);
    // For a straight road a look at both neighbours is enough, since places asks this for each
    // conveyor cell in turn. A hole ends a road just as the edge does.
    const auto goesOn = [&](Cell next) { return !isOnBoard(next) || wayOf(next) == way; };
    return goesOn({cell.col + way.col, cell.row + way.row}) &&
           goesOn({cell.col - way.col, cell.row - way.row});
  }

  void platformColors() {
    std::set<std::pair<int, int>> colored;
    for (const OtherTileData& other : level_.otherTilesData) {
      const Cell cell{other.col, other.row};
      const bool isKnown = other.type == T::BACK_COLOR_CHANGE && other.int_param_1 >= T::TILE_ONE &&
                           other.int_param_1 <= T::TILE_SPEC_ONE;
      // emplace stands last, so only entries that fit a platform are counted, and a second entry
      // for the same cell fails.
      expect(isKnown && back(cell) == T::BACK_COLOR_CHANGE && colored.emplace(other.col, other.row).second,
             "an odd other_tile", cell);
    }
    int platforms = 0;
    for (const auto& row : level_.backTilesArr_LD)
      platforms += int(std::ranges::count(row, T::BACK_COLOR_CHANGE));
    // As colored holds only cells with a platform, equal numbers mean that none was left out.
    expect(platforms == int(colored.size()), "a platform without its color");
  }

  void objectOfCells(const SpecialElemsTask& object) {
    const auto& tasks = object.elementTasks;
    // The object finds itself in the list, so 1 means that no other has its id.
    expect(std::ranges::count(level_.platforms, object.id, &SpecialElemsTask::id) == 1, "an id twice",
           object.pos);
    if (object.type == T::TILE_SODA_MACHINE) {
      bool isMet = false;
      // Runs through the cells row by row: with a width of 2, i = 3 is the second cell of the
      // second row. One cell that a match can reach is enough.
      for (int i = 0; i < object.dimensions.width * object.dimensions.height; ++i) {
        isMet |= isReached(
            {object.pos.col + i % object.dimensions.width, object.pos.row + i / object.dimensions.width});
      }
      expect(isMet && tasks.empty(), "an odd soda machine", object.pos);
    } else if (object.type == T::TILE_SOCK) {
      expect(tasks.size() == 1 && tasks[0].colorNum == 0 && tasks[0].count > 0, "an odd sock", object.pos);
    } else {
      // Whatever is neither soda machine nor sock is held to the rules of a basket: three wide,
      // one high, with open columns up to the top row.
      expect(object.getDimensionsString() == "3:1" && !tasks.empty(), "an odd basket", object.pos);
      for (int col = object.pos.col; col < object.pos.col + object.dimensions.width; ++col) {
        const Cell above{col, object.pos.row - 1};
        for (int row = above.row; row >= 0; --row)
          expect(!isClosed({col, row}), "a covered basket", object.pos);
        // In the top row above.row is -1, which fails before the stone is asked for.
        expect(above.row >= 0 && std::ranges::count(tasks, stone(above), &ElementTask::colorNum) == 0,
               "a basket that is full at once", object.pos);
      }
    }
  }

  void deals() {
    Solver& solver = Solver::getInstance();
    const std::size_t known = faults_.size();
    // Stops after the first deal with a fault, so that the same text is not listed up to 20 times.
    for (int i = 0; i < DEALS && faults_.size() == known; ++i) {
      solver.init(EditingLevelData(level_));
      solver.setupGrid(level_.platforms);
      expect(solver.lookForMatches().empty(), "the first board holds a match");
      expect(solver.lookForPossibles(), "the first board has no move");
    }
  }

  // Takes away all that can move, lets new stones come, opens what they reach, and so on: nothing may stay
  // empty or shut.
  void fills() {
    Solver& solver = Solver::getInstance();
    solver.init(EditingLevelData(level_));
    const auto isForGood = [](const Ref<StoneBase>& stone) {
      return stone->isHole() || stone->isTileNonBreakable();
    };
    const auto takeAway = [&](const Ref<StoneBase>& stone) {
      solver.putStone(stone->col, stone->row, nullptr);
    };
    // Stones are gathered first and taken away after the walk, so the board does not change under
    // forEachStone.
    Stones taken;
    solver.forEachStone([&](const Ref<StoneBase>& stone) {
      if (!stone->isTileObstacle()) taken.push_back(stone);
    });
    while (!taken.empty()) {
      std::ranges::for_each(taken, takeAway);
      taken.clear();
      settleBoard();
      solver.forEachStone([&](const Ref<StoneBase>& stone) {
        // Opens obstacles layer by layer: a chest beside a candy goes in the next round, and one
        // behind it only after candy has come to the freed cell. It ends when no obstacle that can
        // be opened has such a neighbour.
        const bool isBeside = std::ranges::any_of(stone->neighbourArr(),
                                                  [](const auto& next) { return !next->isTileObstacle(); });
        if (stone->isTileObstacle() && !isForGood(stone) && isBeside) taken.push_back(stone);
      });
    }
    for (int row = 0; row < rows_; ++row) {
      for (int col = 0; col < columns_; ++col) {
        const auto stone = solver.getStone(col, row);
        // Fails for an empty cell and for an obstacle that could be opened but was never reached.
        expect(stone && (isForGood(stone) || !stone->isTileObstacle()), "no new candy comes", {col, row});
      }
    }
  }

  const LevelData& level_;
  const int rows_, columns_;
  std::vector<std::string> faults_;
};

}  // namespace

std::vector<std::string> brokenBoardRules(const LevelData& level) { return BoardRules(level).broken(); }

std::string placeText(Cell cell) {
  // Column first, then row, with a leading space so that it can follow a fault's text: " at 3,5".
  return " at " + std::to_string(cell.col) + ',' + std::to_string(cell.row);
}

void settleBoard() {
  // Works on the board that the Solver holds, so init must have run before.
  Solver& solver = Solver::getInstance();
  MovingTilesManagerSec gravity(solver);
  for (bool isMoving = true; isMoving;) {
    const Stones moved = gravity.replaceTileDownOrSide();
    // The new stones stand first in the condition because || would skip that call whenever
    // something had moved. The loop ends with a pass that neither moves nor creates a stone.
    isMoving = !solver.createNewTileInFirstRow().empty() || !moved.empty();
    for (const Ref<StoneBase>& stone : moved) stone->isSideMoved = false;
  }
}
