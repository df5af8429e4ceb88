#pragma once

// A place on the board: (0, 0) is the top left, rows grow downward.
struct Cell {
  int col = 0, row = 0;
  bool operator==(const Cell&) const = default;
  constexpr Cell operator+(Cell step) const { return {col + step.col, row + step.row}; }
};
