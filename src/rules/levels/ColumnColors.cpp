/*
 * Finds a kind in a column's list and writes the list as text.
 */
#include "rules/levels/ColumnColors.h"

#include <algorithm>

#include "rules/levels/IntList.h"

// Of equal entries the first counts.
int ColumnColors::getIndexOfColor(int num) const {
  const auto found = std::ranges::find(colors, num);
  return found == colors.end() ? -1 : int(found - colors.begin());
}

std::string ColumnColors::getColorsStr() const { return colors.empty() ? "0" : joined(colors); }
