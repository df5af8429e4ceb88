/*
 * Sets up the board from a level's codes, deals its random stones and answers questions about
 * matches and moves. init() comes first, then setupGrid(), which changes the types of unmarked
 * stones until the board can be played. makeTilesShuffle() works on a board in play and moves the
 * stones to other cells with their types unchanged. Each search gets a fresh BoardCells from
 * cells(), so it sees the board as it is at that call.
 */
#include "rules/grid/Solver.h"

#include <algorithm>

#include "basics/MMath.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/EditorContiniusTilesManager.h"
#include "rules/levels/EditorMulTitilesManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/matches/MatchFinder.h"
#include "rules/matches/PossiblesSolver.h"

Solver& Solver::getInstance() {
  // Never destroyed: when the program ends, what draws the stones on its board is gone before them.
  static Solver* const solver = new Solver;
  return *solver;
}

void Solver::init(const EditingLevelData& data) {
  const auto rule = [&](int type) {
    // A level that has no rule for a type gets an empty one, which also replaces what the previous
    // level left.
    return EditorContiniusTilesManager::getTileDataByType(type, data.contTiles).value_or(ContiniusTiles());
  };
  difficult = LEVEL_COLORS;
  colors = data.colors;
  colColors = data.colColors;
  dropDownObj = rule(TilesInfo::TILE_NUTS_DOWN);
  bubbleObj = rule(TilesInfo::BACK_BUBBLE);
  bottlesObj = rule(TilesInfo::TILE_SPEC_BOTTLE);
  eggesObj = rule(TilesInfo::TILE_SPEC_ONE);
  // Must stay last: the overload resets the counters inside the rules, and a rule copied
  // afterwards would overwrite them.
  init(data.tilesArr, data.backTilesArr, data.specTilesArr, data.otherTilesData);
}

void Solver::init(const CodeGrid& source, const CodeGrid& backTiles, const CodeGrid& specGrid,
                  const std::vector<OtherTileData>& otherTiles) {
  resetSpawnRules();
  resize(columnsOf(source), int(source.size()));
  for (int row = 0; row < vertLen(); ++row) {
    for (int col = 0; col < horLen(); ++col) {
      const GridPrepareData cell{.col = col,
                                 .row = row,
                                 .type = codeAt(source, col, row),
                                 .backType = codeAt(backTiles, col, row),
                                 .specGrid = &specGrid,
                                 .otherTilesData = &otherTiles};
      putBackTile(col, row, TileFactory::getBackTileByCodedType(cell));
      // A code that gives no stone leaves the cell empty.
      if (const auto stone = TileFactory::getStoneByCodedType(cell)) setTileInNewPlace(stone, col, row);
    }
  }
}

void Solver::destroyTiles() {
  roadsVec.clear();
  additionTilesToDelete.clear();
  StoneGrid::destroyTiles();
}

// Needs init() before it, since that zeroes the nut interval drawn here. Each pass either changes
// some stones and looks again, or finds the board playable and returns. After MATCH_FIND_MAX
// passes the board stays as the last one left it.
void Solver::setupGrid(const std::vector<SpecialElemsTask>& objects, std::vector<int> fixedColors) {
  setTutorialTypes(std::move(fixedColors));
  setRandCountForDropDownTiles();
  const auto dealAgain = [this](StoneBase& stone) {
    // Whatever the level fixes must be marked, holes and obstacles included, or it would be turned
    // into a random type here.
    if (!stone.marked) stone.type = getStoneTypeByCol(stone.col);
  };

  for (int attempt = 0; attempt < GamePlayConfig::MATCH_FIND_MAX; ++attempt) {
    const MatchList matches = lookForMatches();
    // A match that the level itself has fixed may stay.
    bool isMatched = false;
    for (const Match& match : matches) {
      // One unmarked stone in a match is enough, since dealing it again can break the match.
      for (int i = 0; i < match.size(); ++i) isMatched |= !getStonePnt(match.cell(i))->marked;
    }
    // Stones that share a colour at a platform are dealt again only once no matches are left.
    // Setting isMatched sends the loop into another pass, because the new types may form matches.
    if (matches.empty()) {
      for (const SpecialElemsTask& object : objects) {
        for (const auto& stone : EditorMulTitilesManager::getStonesAsSamePlatformColor(object)) {
          dealAgain(*stone);
          isMatched = true;
        }
      }
    }
    if (isMatched) {
      // Only the stones in matches are dealt again, which keeps the rest of the board.
      for (const Match& match : matches) {
        for (int i = 0; i < match.size(); ++i) dealAgain(*getStonePnt(match.cell(i)));
      }
    } else if (lookForPossibles()) {
      return;
    } else {
      // There is neither a match to break nor a move to make, so every unmarked stone gets a new
      // type.
      forEachStone([&](const Ref<StoneBase>& stone) { dealAgain(*stone); });
    }
  }
}

void Solver::makeTilesShuffle() {
  for (int attempt = 0; attempt < GamePlayConfig::MATCH_FIND_MAX_SHUFFLE; ++attempt) {
    // Tested before dealing, so a board that is already playable is not touched.
    if (lookForMatches().empty() && lookForPossibles()) return;
    dealMovableStones();
  }
  if (const auto played = level.lock()) played->sendDefeatEvnt();
}

// Nuts, locked stones and obstacles keep their cells; the others change places among themselves.
void Solver::dealMovableStones() {
  Stones stones;
  std::vector<Cell> free;
  forEachStone([&](const Ref<StoneBase>& stone) {
    if (!stone->isTileMovable() || stone->downMovable()) return;
    stones.push_back(stone);
    free.push_back(stone->coordinats());
  });
  for (const Ref<StoneBase>& stone : stones) {
    const auto place = free.begin() + MMath::randomInt(0, int(free.size()) - 1);
    // The old cell is not cleared. That works because there are as many cells as stones and each
    // cell is written exactly once, while `stones` holds on to those overwritten on the way.
    setTileInNewPlace(stone, place->col, place->row);
    free.erase(place);
  }
}

Stones Solver::gridToRandomizedVec() const {
  Stones stones;
  forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->isTileMovable()) stones.push_back(stone);
  });
  const int count = int(stones.size());
  // Ten stones get 16 exchanges. With two or fewer the number is not positive and the loop is
  // skipped, which also avoids endless draws of a == b for a single stone. The board itself does
  // not change.
  for (int exchanges = 2 * count - 4; exchanges > 0;) {
    const int a = MMath::randomInt(0, count - 1), b = MMath::randomInt(0, count - 1);
    if (a == b) continue;
    std::swap(stones[a], stones[b]);
    --exchanges;
  }
  return stones;
}

MatchList Solver::lookForMatches() const { return findMatches(cells()); }

bool Solver::lookForPossibles() const { return PossiblesSolver(cells()).lookForPossibles(); }

Ref<StoneBase> Solver::getStoneToTurnFromPos(int col, int row) const {
  return PossiblesSolver(cells()).getStoneToTurnFromPos(col, row);
}

bool Solver::isWantedByPlatform(const StoneBase& stone) const {
  const auto played = level.lock();
  const Ref<StoneBase> below = getStone(stone.col, stone.row + 1);
  if (!played || !below || below->type != TilesInfo::TILE_SPEC_PLATF) return false;
  const auto& baskets = played->platforms();
  // The platform's cell carries the id of its basket in specialID.
  const auto basket =
      std::ranges::find(baskets, below->specialID, [](const auto& object) { return object->id; });
  return basket != baskets.end() && (*basket)->isHaveTypeInTasks(stone.type);
}

Stones Solver::lookForPlatformTiles() const {
  Stones wanted;
  const auto played = level.lock();
  if (!played) return wanted;
  for (const Ref<BaseMultiTile>& basket : played->platforms()) {
    for (const Ref<StoneBase>& cell : basket->tiles()) {
      const Ref<StoneBase> above = cell->upSt();  // none once the full basket has left
      if (above && basket->isHaveTypeInTasks(above->type)) wanted.push_back(above);
    }
  }
  return wanted;
}

std::optional<PossibleMatchInfo> Solver::getCombiation() const {
  const BoardCells board = cells();
  const PossiblesSolver possibles(board);
  // Takes at most one move per cell, so room for the largest board is enough.
  ShortList<PossibleMatchInfo, BoardCells::MAX_COLUMNS * BoardCells::MAX_ROWS> best;  // of each cell
  for (int row = 0; row < vertLen(); ++row) {
    for (int col = 0; col < horLen(); ++col) {
      const PossibleMoves moves = possibles.getCombinationFromPos(col, row);
      if (!moves.empty()) best.add() = moves[0];
    }
  }
  if (best.empty()) return std::nullopt;
  std::sort(best.begin(), best.end(), [](const auto& a, const auto& b) { return a.len > b.len; });
  // The hint varies among the first few, as long as they are real matches.
  const int first = std::min(3, best.size() - 1);
  // Counts the moves of at least 3 among the first three, leaving out the last of the list.
  // Lengths 5, 4, 3, 3, 2 give 3 and one of the first three is drawn; 4, 2, 2, 2 give 1, so the
  // longest is taken.
  const int choice =
      int(std::count_if(best.begin(), best.begin() + first, [](const auto& move) { return move.len >= 3; }));
  // With a single move, or none that reaches 3, the longest is the hint.
  return best[choice == 0 ? 0 : MMath::randomInt(0, choice - 1)];
}

std::optional<PossibleMatchInfo> Solver::getCombiation(int col, int row) const {
  const BoardCells board = cells();
  const PossibleMoves moves = PossiblesSolver(board).getCombinationFromPos(col, row);
  if (moves.empty()) return std::nullopt;
  return moves[0];
}
