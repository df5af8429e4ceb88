/*
 * Holds a selection button for each column and edits the colour records in the editor. Changes to
 * the records are followed by updateSolverColors, so that the solver deals by the new lists.
 * Records are found by their column number, whereas buttons are found by their position, so the
 * two lists need not be equally long.
 */
#include "editor/EditorColumnColorsManager.h"

#include <algorithm>

#include "editor/EditorLocation.h"
#include "editor/panels/SelectColumnColorElement.h"

void setHasColor(std::vector<int>& colors, int color, bool has) {
  if (!has)
    std::erase(colors, color);
  else if (!std::ranges::count(colors, color))
    colors.push_back(color);
  // Keeps the list ascending wherever the new colour was appended.
  std::ranges::sort(colors);
}

void EditorColumnColorsManager::addSelColorElem(int col, bool isNew) {
  _colorSelElems.push_back(make<SelectColumnColorElement>(col));
  if (!isNew) return;
  // Removing a column leaves its record behind, so a column that comes back may still have one;
  // without this there would be two for the same number.
  std::erase_if(editor_.colColors, [=](const ColumnColors& column) { return column.col == col; });
  editor_.colColors.push_back({col, editor_.colors});
  editor_.updateSolverColors();
}

void EditorColumnColorsManager::remSelColorElem(int col) {
  // The column is the index of its button, so it must exist, and taking out one in the middle
  // would shift those to its right.
  _colorSelElems[col]->destroy();
  _colorSelElems.erase(_colorSelElems.begin() + col);
}

void EditorColumnColorsManager::setColorToColumn(int col, std::vector<int> colors) {
  ColumnColors* column = getColumnById(col);
  if (!column || col >= std::ssize(_colorSelElems)) return;
  column->colors = std::move(colors);
  // Compares the numbers of colours, not the colours themselves: 4 of the level's 6 count as a
  // difference.
  _colorSelElems[col]->updateBtnText(column->colors.size() != editor_.colors.size());
  editor_.updateSolverColors();
}

void EditorColumnColorsManager::setColorToAll(int color) {
  for (ColumnColors& column : editor_.colColors) setHasColor(column.colors, color, true);
  editor_.updateSolverColors();
}

void EditorColumnColorsManager::remColorFromAll(int color) {
  for (ColumnColors& column : editor_.colColors) setHasColor(column.colors, color, false);
  editor_.updateSolverColors();
}

void EditorColumnColorsManager::tryRemoveForbiddenColors(const std::vector<int>& colors) {
  for (ColumnColors& column : editor_.colColors) {
    for (const int color : colors) std::erase(column.colors, color);
    if (column.colors.empty()) column.colors = editor_.colors;
  }
  editor_.updateSolverColors();
}

std::vector<ColumnColors> EditorColumnColorsManager::getColorsDataForSave() const {
  std::vector<ColumnColors> columns;
  for (int col = 0; col < std::ssize(_colorSelElems); ++col) {
    // Goes by the buttons, so records of columns that are gone are left out, and a column without
    // a record is saved with the level's colours.
    const ColumnColors* column = getColumnById(col);
    columns.push_back({col, column ? column->colors : editor_.colors});
    keepLevelColors(columns.back().colors);
  }
  return columns;
}

ColumnColors* EditorColumnColorsManager::getColumnById(int col) const {
  const auto found = std::ranges::find(editor_.colColors, col, &ColumnColors::col);
  return found == editor_.colColors.end() ? nullptr : &*found;
}

void EditorColumnColorsManager::keepLevelColors(std::vector<int>& colors) const {
  std::erase_if(colors, [&](int color) { return !std::ranges::count(editor_.colors, color); });
}
