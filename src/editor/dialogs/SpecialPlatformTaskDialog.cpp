/*
 * Lets the goals of one basket be edited in a grid of counters. The grid works on a copy, which
 * onOk() hands back to the editor.
 */
#include "editor/dialogs/SpecialPlatformTaskDialog.h"

#include "editor/EditorLocation.h"
#include "editor/dialogs/grids/ElementCountPanelPlatformVers.h"

namespace {
constexpr Point GRID{200, 500};
}

void SpecialPlatformTaskDialog::createBody() {
  EditorDialog::createBody();
  // Without a basket the list is empty and the counters start at 0.
  const SpecialElemsTask* basket = editor()->lastCreatedPlatformTask();
  grid = addPart<ElementCountPanelPlatformVers>(GRID,
                                                basket ? basket->elementTasks : std::vector<ElementTask>());
}

void SpecialPlatformTaskDialog::step() { grid->step(); }

void SpecialPlatformTaskDialog::onOk() {
  editor()->setPlatformTasks(grid->getElementTasks());
  editor()->_isDialogShowed = false;
  onRemove();
}
