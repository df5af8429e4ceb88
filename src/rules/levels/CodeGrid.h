#pragma once
#include <vector>

// One code a cell, top row first. Rows may be short or missing: what is not there counts as 0.
using CodeGrid = std::vector<std::vector<int>>;

inline int codeAt(const CodeGrid& grid, int col, int row) {
  if (row < 0 || row >= int(grid.size()) || col < 0 || col >= int(grid[row].size())) return 0;
  return grid[row][col];
}
inline int columnsOf(const CodeGrid& grid) { return grid.empty() ? 0 : int(grid.front().size()); }
