/*
 * Makes the working copy of a level and answers questions about it. The main grid sets the size;
 * the other two are cut or filled to match, so one pair of bounds serves all three.
 */
#include "rules/levels/EditingLevelData.h"

#include <algorithm>

#include "rules/levels/GamePlayConfig.h"

namespace {
CodeGrid fitted(CodeGrid grid, size_t columns, size_t rows) {
  // Rows come first, so that added ones get their columns too; new cells are 0.
  grid.resize(rows);
  for (auto& row : grid) row.resize(columns);
  return grid;
}
}  // namespace

EditingLevelData::EditingLevelData(const LevelData& level)
    : num(level.num),
      moves(level.moves),
      difficult(level.difficult),
      colors(level.colors),
      elementTasks(level.elementTasks),
      percents(level.percents),
      pointsToOneStar(level.pointsToOneStar),
      platforms(level.platforms),
      colColors(level.colColors),
      otherTilesData(level.otherTilesData),
      contTiles(level.contTiles) {
  // Fewer than two percentages are replaced as a whole, not topped up.
  if (percents.size() < 2) {
    percents.assign(GamePlayConfig::DEFAULT_PERCENTS.begin(), GamePlayConfig::DEFAULT_PERCENTS.end());
  }
  // The first row alone gives the width; longer rows lose their end.
  const size_t rows = level.tilesArr_LD.size(), columns = columnsOf(level.tilesArr_LD);
  tilesArr = fitted(level.tilesArr_LD, columns, rows);
  backTilesArr = fitted(level.backTilesArr_LD, columns, rows);
  specTilesArr = fitted(level.specTilesArr_LD, columns, rows);
}

std::string EditingLevelData::getColumnColors() const {
  std::string text;
  for (const ColumnColors& column : colColors) {
    // Column 3 with only colour 2 gives "3:2;"; columns without colours are left out.
    if (!column.colors.empty()) text += std::to_string(column.col) + ':' + column.getColorsStr() + ';';
  }
  return text;
}

bool EditingLevelData::isAtLeastOneGoal() const {
  return std::ranges::any_of(elementTasks, [](const ElementTask& task) { return task.count > 0; });
}
