#pragma once
#include <array>
#include <cstdint>

#include "rules/levels/Cell.h"

class StoneBase;

// The board as the searches see it: one byte a cell and question. A border of empty cells surrounds it, so
// that a pattern may reach three cells past the edge.
class BoardCells {
 public:
  static constexpr int MAX_COLUMNS = 9, MAX_ROWS = 8;
  static constexpr int BORDER = 3;
  static constexpr int DOWN = MAX_COLUMNS + BORDER;  // from a place to the one below; rows share a border
  static constexpr int PLACES = (MAX_ROWS + 2 * BORDER) * DOWN + BORDER;

  static constexpr int placeOf(int col, int row) { return (row + BORDER) * DOWN + col + BORDER; }
  static constexpr Cell cellOf(int place) { return {place % DOWN - BORDER, place / DOWN - BORDER}; }

  enum State : std::uint8_t { MOVABLE = 1, EMPTY_JAR = 2, BOOSTER = 4 };

  BoardCells(int columns, int rows) : columns(columns), rows(rows) {}
  void put(int col, int row, const StoneBase& stone);

  int columns, rows;
  std::array<std::uint8_t, PLACES> kind{};    // the stone's type if it can be in a match, else 0
  std::array<std::uint8_t, PLACES> weight{};  // how many stones it counts for
  std::array<std::uint8_t, PLACES> state{};   // of State

  bool isMovable(int place) const { return state[place] & MOVABLE; }
};
