/*
 * Stores the board as two layers, stones and back tiles, in arrays of fixed size indexed by row
 * and then column; only the part within horLen_ and vertLen_ is in use. Stones are placed through
 * setTileInNewPlace(), which keeps their own coordinates equal to their cell, and replaceStones()
 * builds falls and swaps on it. The other methods search the layers, count them, turn them back
 * into codes or change the size of the board.
 */
#include "rules/grid/StoneGrid.h"

#include <span>

#include "platform/base/Errors.h"
#include "rules/grid/TileFactory.h"

// None means either an empty cell or one outside the board, so callers can probe past the edges.
Ref<StoneBase> StoneGrid::getStone(int col, int row) const {
  return isInGrid(col, row) ? stones_[row][col] : nullptr;
}

Ref<BackTileBase> StoneGrid::getBackTile(int col, int row) const {
  return isInGrid(col, row) ? backTiles_[row][col] : nullptr;
}

bool StoneGrid::isAnyStoneMoving() const {
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      if (stones_[row][col] && stones_[row][col]->moving) return true;
    }
  }
  return false;
}

BoardCells StoneGrid::cells() const {
  BoardCells cells(horLen_, vertLen_);
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      // Empty cells are not put and stay as BoardCells starts them.
      if (const StoneBase* stone = stones_[row][col].get()) cells.put(col, row, *stone);
    }
  }
  return cells;
}

// Does not clear the cell the stone came from; replaceStones() does that itself, and
// dealMovableStones() fills all of the cells it uses.
bool StoneGrid::setTileInNewPlace(const Ref<StoneBase>& stone, int col, int row) {
  if (!stone) return false;
  stone->col = col;
  stone->row = row;
  putStone(col, row, stone);
  stone->addLinkToNeighbour();
  return true;
}

// Swaps two stones, or moves the first if the second cell is empty. Both are fetched before
// anything is written, as the first write would lose one of them.
bool StoneGrid::replaceStones(int col1, int row1, int col2, int row2) {
  const Ref<StoneBase> first = getStone(col1, row1), second = getStone(col2, row2);
  if (!first) return false;
  // If there is no second stone the last call does nothing, and without this line the first stone
  // would stand in both cells.
  putStone(col1, row1, nullptr);
  setTileInNewPlace(first, col2, row2);
  setTileInNewPlace(second, col1, row1);
  return true;
}

Ref<StoneBase> StoneGrid::movableAt(int col, int row) const {
  const Ref<StoneBase> stone = getStone(col, row);
  return stone && stone->isTileMovable() ? stone : nullptr;
}

// Goes through the columns to the left and right, from this row to the bottom for dir 1, else from
// the top to this row. On 8 rows, row 5 and dir 1 cover rows 5 to 7 and give 6 entries.
Stones StoneGrid::getMovableVerticalTiles(int col, int row, int dir) const {
  Stones stones;
  const int from = dir == 1 ? row : 0, to = dir == 1 ? vertLen_ - 1 : row;
  for (int y = from; y <= to; ++y) {
    // Places without a movable stone are added as null, so entries stay in pairs by row and
    // callers must check each one.
    stones.push_back(movableAt(col - 1, y));
    stones.push_back(movableAt(col + 1, y));
  }
  return stones;
}

// Covers the rows above and below in the same way, again with null entries: column 2 and a dir
// other than 1 cover columns 0 to 2.
Stones StoneGrid::getMovableHorizontalTiles(int col, int row, int dir) const {
  Stones stones;
  const int from = dir == 1 ? col : 0, to = dir == 1 ? horLen_ - 1 : col;
  for (int x = from; x <= to; ++x) {
    stones.push_back(movableAt(x, row - 1));
    stones.push_back(movableAt(x, row + 1));
  }
  return stones;
}

Stones StoneGrid::getNonNullMovableNeighbour(int col, int row, bool isBig) const {
  // The ring at distance two, without the eight cells inside it; those are in NEAR.
  static constexpr Cell WIDE[] = {{-2, 0}, {-2, -1}, {-2, -2}, {-1, -2}, {0, -2}, {1, -2}, {2, -2}, {2, -1},
                                  {2, 0},  {2, 1},   {2, 2},   {1, 2},   {0, 2},  {-1, 2}, {-2, 2}, {-2, 1}};
  static constexpr Cell NEAR[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}};
  Stones stones;
  for (const Cell step : isBig ? std::span<const Cell>(WIDE) : std::span<const Cell>(NEAR)) {
    if (auto stone = movableAt(col + step.col, row + step.row)) stones.push_back(std::move(stone));
  }
  return stones;
}

// The result includes the stone itself if it is on the board. Stones outside any object share the
// specialID -1, so for them this gathers all such stones of the type.
Stones StoneGrid::getSameMultyTiles(const StoneBase& stone) const {
  Stones same;
  forEachStone([&](const Ref<StoneBase>& other) {
    if (other->specialID == stone.specialID && other->type == stone.type) same.push_back(other);
  });
  return same;
}

Stones StoneGrid::findDownMovableStone() const {
  Stones nuts;
  for (int col = 0; col < horLen_; ++col) {
    const Ref<StoneBase> stone = getStone(col, vertLen_ - 1);
    if (stone && stone->downMovable()) nuts.push_back(stone);
  }
  return nuts;
}

bool StoneGrid::isThisBottleMatch(const StoneBase& a, const StoneBase& b) {
  const int jar = TilesInfo::TILE_SPEC_BOTTLE;
  return (a.type == jar && TilesInfo::isColor(b.type)) || (b.type == jar && TilesInfo::isColor(a.type));
}

// Jam codes follow the order of the colours: colour 3 gives TILE_SPEC_JAM_ONE + 2. If neither
// stone is a jar the colour of `a` is used, so isThisBottleMatch() should be asked first.
int StoneGrid::getJamColor(const StoneBase& a, const StoneBase& b) {
  const int color = a.type == TilesInfo::TILE_SPEC_BOTTLE ? b.type : a.type;
  return TilesInfo::isColor(color) ? TilesInfo::TILE_SPEC_JAM_ONE + color - 1 : -1;
}

void StoneGrid::calculateTilesCount() {
  frontElemsCount.clear();
  backElemsCount.clear();
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      if (stones_[row][col]) ++frontElemsCount[stones_[row][col]->type];
      if (backTiles_[row][col]) ++backElemsCount[backTiles_[row][col]->type];
    }
  }
}

// Leaves out stones under a bubble, lock or zephyr. The counts of back tiles are emptied and not
// filled again.
void StoneGrid::calculateTilesCountForChange() {
  frontElemsCount.clear();
  backElemsCount.clear();
  forEachStone([&](const Ref<StoneBase>& stone) {
    if (stone->isCanOverCreate()) ++frontElemsCount[stone->type];
  });
}

// Calls codeOf for each cell, with null for a missing piece, so the function passed in has to
// accept null.
template <class F>
CodeGrid StoneGrid::codes(F&& codeOf) const {
  CodeGrid grid = createEmptyArr(horLen_, vertLen_);
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      grid[row][col] = codeOf(stones_[row][col].get(), backTiles_[row][col].get());
    }
  }
  return grid;
}

CodeGrid StoneGrid::tilesArray() const {
  return codes(
      [](const StoneBase* stone, const BackTileBase*) { return TileFactory::getTileIdByStone(stone); });
}
CodeGrid StoneGrid::backTilesArray() const {
  return codes(
      [](const StoneBase*, const BackTileBase* tile) { return TileFactory::getBackTileIdByBackGrids(tile); });
}
CodeGrid StoneGrid::specTilesArray() const {
  return codes([](const StoneBase* stone, const BackTileBase* tile) {
    // Without a back tile the cell gets 0, whatever stands on it.
    return tile ? TileFactory::getSpecTileIdByBothGrids(stone) : 0;
  });
}

void StoneGrid::resize(int columns, int rows) {
  // Checked before anything changes, so a board that is too large leaves the old one intact.
  if (columns > BoardCells::MAX_COLUMNS || rows > BoardCells::MAX_ROWS) {
    throw Error("Board too large: " + std::to_string(columns) + " x " + std::to_string(rows));
  }
  // Lets go of the pieces without calling destroy() on them; destroyTiles() does that.
  stones_ = {};
  backTiles_ = {};
  horLen_ = columns;
  vertLen_ = rows;
}

void StoneGrid::setHorLen(int columns) {
  if (columns > BoardCells::MAX_COLUMNS) throw Error("Board too wide: " + std::to_string(columns));
  // Clears the stones beyond the new edge, in unused rows too, so that none comes back when the
  // board is widened again.
  for (auto& row : stones_) std::fill(row.begin() + columns, row.end(), nullptr);
  horLen_ = columns;
}

void StoneGrid::addRow() {
  if (vertLen_ == BoardCells::MAX_ROWS) throw Error("Board too high: " + std::to_string(vertLen_ + 1));
  // The height grows first, so the new cells already belong to the board when they are filled.
  ++vertLen_;
  for (int col = 0; col < horLen_; ++col) {
    putStone(col, vertLen_ - 1, nullptr);
    createBackTile(0, col, vertLen_ - 1);
  }
}

void StoneGrid::removeRow() {
  if (vertLen_ == 0) return;
  --vertLen_;
  stones_[vertLen_].fill(nullptr);
  backTiles_[vertLen_].fill(nullptr);
}

Ref<BackTileBase> StoneGrid::createBackTile(int type, int col, int row) {
  auto tile = TileFactory::getBackTileByCodedType(
      {.action = GridPrepareData::ACT_EDIT, .col = col, .row = row, .backType = type});
  putBackTile(col, row, tile);
  return tile;
}

// The size of the board stays; only its cells are emptied.
void StoneGrid::destroyTiles() {
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      // The piece is moved out of its cell before destroy() runs, so anything that looks at the
      // board meanwhile finds the cell empty.
      if (const auto stone = std::move(stones_[row][col])) stone->destroy();
      if (const auto tile = std::move(backTiles_[row][col])) tile->destroy();
    }
  }
}
