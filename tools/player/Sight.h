#pragma once
#include <array>
#include <vector>

#include "rules/grid/BoardCells.h"
#include "rules/grid/StoneBase.h"
#include "rules/levels/ElementTask.h"

// Something for every cell of the board.
template <class T>
class PerCell {
 public:
  T& operator[](Cell cell) { return values_[cell.row * BoardCells::MAX_COLUMNS + cell.col]; }
  const T& operator[](Cell cell) const { return values_[cell.row * BoardCells::MAX_COLUMNS + cell.col]; }

 private:
  std::array<T, BoardCells::MAX_COLUMNS * BoardCells::MAX_ROWS> values_{};
};

// What a player sees of the played level: the board and the goals, nothing of the stones to come.
// Good until the next frame.
class Sight {
 public:
  Sight();

  const StoneBase* stone(Cell cell) const { return has(cell) ? stones_[cell] : nullptr; }
  bool isOfType(Cell cell, int type) const { return stone(cell) && stone(cell)->type == type; }
  bool has(Cell cell) const {
    return cell.col >= 0 && cell.col < columns && cell.row >= 0 && cell.row < rows;
  }
  int chocolate(Cell cell) const;                    // layers
  bool isWantedByBasket(Cell cell, int type) const;  // the one that lies on this cell
  bool anyBasketWants(int type) const;
  static bool isSpent(const StoneBase& stone);  // a running mixer, an open chest
  int count(int type) const;                    // a double stone counts twice
  const BoardCells& searchable() const { return searchable_; }

  void swap(Cell a, Cell b);  // in mind only

  template <class F>
  void forEachCell(F&& use) const {
    for (int row = 0; row < rows; ++row) {
      for (int col = 0; col < columns; ++col) use(Cell{col, row});
    }
  }
  static std::array<Cell, 4> around(Cell cell) {
    const auto [col, row] = cell;
    return {{{col - 1, row}, {col, row - 1}, {col + 1, row}, {col, row + 1}}};
  }

  static std::vector<ElementTask> openGoals();  // with the number that is still missing

  int columns, rows;

 private:
  PerCell<const StoneBase*> stones_;
  BoardCells searchable_;
};
