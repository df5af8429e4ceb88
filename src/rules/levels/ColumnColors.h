#pragma once
#include <string>
#include <vector>

// The kinds that the refill may deal in one column.
struct ColumnColors {
  int col = -1;
  std::vector<int> colors;

  bool hasColorNum(int num) const { return getIndexOfColor(num) >= 0; }
  int getIndexOfColor(int num) const;  // -1 when absent
  std::string getColorsStr() const;    // "0" for an empty list
  bool operator==(const ColumnColors&) const = default;
};
