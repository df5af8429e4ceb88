/*
 * Edits the colours of one column: the grid starts with the column's present ones, "Default"
 * changes the grid alone, and the editor receives the result on OK.
 */
#include "editor/dialogs/ColorsSelectingDialog.h"

#include "editor/EditorLocation.h"
#include "editor/dialogs/grids/ColorsCountPanel.h"

namespace {
constexpr Point GRID{280, 280};
constexpr double DEFAULT_BUTTON_LEFT = 300;  // of "OK"
constexpr int DEFAULT_BUTTON_TEXT = 48;
}  // namespace

void ColorsSelectingDialog::createBody() {
  EditorDialog::createBody();
  grid = addPart<ColorsCountPanel>(GRID, editor()->colors, column_.colors);
  addButton("Default", {OK_BUTTON.left - DEFAULT_BUTTON_LEFT, OK_BUTTON.top},
            bind(grid, &ColorsCountPanel::setDefaultColors), DEFAULT_BUTTON_TEXT);
}

void ColorsSelectingDialog::onOk() {
  // Read before onRemove, while the grid still exists.
  editor()->_colColorsMan.setColorToColumn(column_.col, grid->colors());
  onRemove();
}
