#pragma once
#include <array>
#include <map>

#include "rules/grid/BackTileBase.h"
#include "rules/grid/BoardCells.h"
#include "rules/grid/StoneBase.h"
#include "rules/levels/CodeGrid.h"

// The board: a stone and a back tile for every cell, and what can be asked about them. No stone means an
// empty cell, no back tile a cell off the board; a hole is a stone.
class StoneGrid {
 public:
  int vertLen() const { return vertLen_; }  // rows
  int horLen() const { return horLen_; }    // columns
  bool isInGrid(int col, int row) const { return col >= 0 && col < horLen_ && row >= 0 && row < vertLen_; }

  // None outside the grid and on an empty cell.
  Ref<StoneBase> getStone(int col, int row) const;
  // The same without holding it, for the searches that run after every step of a falling stone.
  const StoneBase* peek(int col, int row) const {
    return isInGrid(col, row) ? stones_[row][col].get() : nullptr;
  }
  Ref<StoneBase> getStonePnt(Cell cell) const { return getStone(cell.col, cell.row); }
  Ref<BackTileBase> getBackTile(int col, int row) const;
  template <class F>
  void forEachStone(F&& use) const;  // row by row from the top
  bool isAnyStoneMoving() const;
  BoardCells cells() const;

  // Only the cell changes, not what the stone or tile knows of it.
  void putStone(int col, int row, Ref<StoneBase> stone) { stones_[row][col] = std::move(stone); }
  void putBackTile(int col, int row, Ref<BackTileBase> tile) { backTiles_[row][col] = std::move(tile); }
  // Moves of stones: the cells, the stones' own places and their neighbours stay in step.
  bool setTileInNewPlace(const Ref<StoneBase>& stone, int col, int row);  // leaves its old cell as it was
  bool replaceStones(int col1, int row1, int col2, int row2);             // false if the first is empty

  // Pairs of movable stones beside a column (left, right) or a row (above, below), from the cell on to the
  // far edge for dir 1, else from the near edge to the cell. None where there is no such stone.
  Stones getMovableVerticalTiles(int col, int row, int dir = 0) const;
  Stones getMovableHorizontalTiles(int col, int row, int dir = 0) const;
  // The movable stones at distance 2, or next to the cell.
  Stones getNonNullMovableNeighbour(int col, int row, bool isBig = true) const;
  Stones getSameMultyTiles(const StoneBase& stone) const;  // the cells of one object
  Stones findDownMovableStone() const;                     // nuts on the last row

  static bool isThisBottleMatch(const StoneBase& a, const StoneBase& b);
  static int getJamColor(const StoneBase& a, const StoneBase& b);  // the jar that the pair makes, or -1

  // How many stones and back tiles of each type there are; a missing type counts 0.
  std::map<int, int> frontElemsCount, backElemsCount;
  void calculateTilesCount();
  void calculateTilesCountForChange();  // only stones that a booster may replace

  CodeGrid tilesArray() const;
  CodeGrid backTilesArray() const;
  CodeGrid specTilesArray() const;

  // For the level editor.
  static CodeGrid createEmptyArr(int columns, int rows) { return CodeGrid(rows, std::vector<int>(columns)); }
  void setHorLen(int columns);
  void addRow();
  void removeRow();
  Ref<BackTileBase> createBackTile(int type, int col, int row);

  void destroyTiles();

 protected:
  void resize(int columns, int rows);

 private:
  template <class F>
  CodeGrid codes(F&& codeOf) const;
  Ref<StoneBase> movableAt(int col, int row) const;

  template <class T>
  using Table = std::array<std::array<Ref<T>, BoardCells::MAX_COLUMNS>, BoardCells::MAX_ROWS>;
  Table<StoneBase> stones_;
  Table<BackTileBase> backTiles_;
  int horLen_ = 0, vertLen_ = 0;
};

template <class F>
void StoneGrid::forEachStone(F&& use) const {
  for (int row = 0; row < vertLen_; ++row) {
    for (int col = 0; col < horLen_; ++col) {
      if (const Ref<StoneBase> stone = stones_[row][col]) use(stone);  // may leave the board meanwhile
    }
  }
}
