/*
 * Stacks two percentage cells and hands both the same task total, at the start and after a change
 * in either.
 */
#include "editor/dialogs/grids/PercentPanel.h"

#include "editor/EditorLocation.h"

namespace {
constexpr double ROW_STEP = 148;
}

void PercentPanel::build() {
  EditorPart::build();
  cells_ = {addPart<PercentCell>(0, Point{0, 0}, editor()->percents[0]),
            addPart<PercentCell>(2, Point{0, ROW_STEP}, editor()->percents[1])};
  for (const auto& cell : cells_) cell->changeEvent.addListener(bind(this, &PercentPanel::updateCounts));
  // No change has fired yet, so the first total is pushed by hand.
  updateCounts();
}

void PercentPanel::updateCounts() {
  const int total = editor()->getTotalTasksElements();
  for (const auto& cell : cells_) cell->updateCount(total);
}
