/*
 * Connects the goal grid to the level being edited. Ticks are written to the level's colours and
 * columns as they happen, while counts stay in the cells until getElementTasks() gathers them.
 */
#include "editor/dialogs/grids/ElementCountPanel.h"

#include "editor/EditorLocation.h"
#include "rules/levels/GamePlayConfig.h"

ElementCountPanel::ElementCountPanel(Point position)
    : GoalGrid(position, GamePlayConfig::COLOR_TASKS, editor()->elementTasks, &editor()->colors) {}

void ElementCountPanel::build() {
  // The cells exist only after this, so the listeners follow.
  GoalGrid::build();
  for (const auto& cell : cells()) {
    cell->changeAvailabilityEvent.addListener(bind(this, &ElementCountPanel::onTick));
    cell->changeCountEvent.addListener(bind(this, &ElementCountPanel::onCount));
  }
}

void ElementCountPanel::onTick(const Ref<BaseCell>& cell) {
  setHasColor(editor()->colors, cell->colorNum, cell->isAvailable());
  if (cell->isAvailable())
    editor()->_colColorsMan.setColorToAll(cell->colorNum);
  else
    editor()->_colColorsMan.remColorFromAll(cell->colorNum);
  // Sent last, so that listeners find the level's colours already changed.
  onChangeTasksCnt.dispatch();
}

std::vector<int> ElementCountPanel::colors() const {
  std::vector<int> kinds = editor()->colors;
  std::erase_if(kinds, [](int kind) { return !GamePlayConfig::isIdCanBeInColors(kind); });
  return kinds;
}

// Read from the cells. Kinds that cannot be colours have no tick box, so they are left out and not
// taken for unticked ones.
std::vector<int> ElementCountPanel::forbiddenColors() const {
  std::vector<int> kinds;
  for (const auto& cell : cells())
    if (!cell->isAvailable() && GamePlayConfig::isIdCanBeInColors(cell->colorNum))
      kinds.push_back(cell->colorNum);
  return kinds;
}

std::vector<ElementTask> ElementCountPanel::getElementTasks() const {
  std::vector<ElementTask> tasks;
  // The index is the number of goals gathered before: 0, 1, 2.
  for (const auto& cell : cells()) tasks.push_back({cell->colorNum, cell->count(), int(tasks.size())});
  return tasks;
}
