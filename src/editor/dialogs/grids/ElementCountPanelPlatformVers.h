/*
 * A goal grid without colours, and so without tick boxes, whose result leaves out the kinds with
 * count 0.
 */
#pragma once
#include "editor/dialogs/grids/GoalGrid.h"
#include "rules/levels/GamePlayConfig.h"

// What one basket collects.
class ElementCountPanelPlatformVers : public GoalGrid {
 public:
  ElementCountPanelPlatformVers(Point position, std::vector<ElementTask> tasks)
      : GoalGrid(position, GamePlayConfig::PLATFORM_TASKS, std::move(tasks)) {}

  std::vector<ElementTask> getElementTasks() const {
    std::vector<ElementTask> tasks;
    // Indices run without gaps: counts 0, 3 and 2 give two goals, with indices 0 and 1.
    for (const auto& cell : cells())
      if (cell->count() > 0) tasks.push_back({cell->colorNum, cell->count(), int(tasks.size())});
    return tasks;
  }
};
