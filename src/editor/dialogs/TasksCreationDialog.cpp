/*
 * Puts the goal grid, the star percentages and the rule panels on one dialog and connects them. A
 * tick in the grid changes the level's colours and then rebuilds the rule panels; a changed count
 * refreshes the percentages. Goals and percentages reach the level only in onOk().
 */
#include "editor/dialogs/TasksCreationDialog.h"

#include <algorithm>

#include "app/screens/Screen.h"
#include "editor/EditorLocation.h"
#include "editor/dialogs/ContiniusTilesIndicatorPanel.h"
#include "editor/dialogs/SmallColorCountDialog.h"
#include "editor/dialogs/grids/ElementCountPanel.h"
#include "editor/dialogs/grids/PercentPanel.h"

namespace {
constexpr Point GRID{200, 500};
constexpr double PERCENTS_X = 50, posPanelsY = 1024, panelsMARGIN_X = 400, panelsWIDTH = 290;
}  // namespace

void TasksCreationDialog::createBody() {
  EditorDialog::createBody();
  grid = addPart<ElementCountPanel>(GRID);
  percentsPanel = addPart<PercentPanel>(Point{PERCENTS_X, posPanelsY});
  grid->onChangeTasksCnt.addListener(bind(this, &TasksCreationDialog::showRules));
  grid->onChangeCount.addListener(bind(percentsPanel, &PercentPanel::updateCounts));
  // The listener above waits for a tick, so the first panels are made by hand.
  showRules();
}

void TasksCreationDialog::step() { grid->step(); }

void TasksCreationDialog::showRules() {
  // The list is emptied before the loop, so the new panels are placed from the left again.
  for (const auto& shown : std::exchange(rulePanels, {})) shown->destroy();
  const auto show = [&](ContiniusTiles& rule) {
    // The first panel stands at x 400, the second at 690.
    const Point place{panelsMARGIN_X + panelsWIDTH * double(rulePanels.size()), posPanelsY};
    rulePanels.push_back(addPart<ContiniusTilesIndicatorPanel>(place, rule));
  };
  EditorLocation& level = *editor();
  if (hasNuts_) show(level.dropDonwObj);
  if (hasBubbles_) show(level.bubbleObj);
  // Bottles and eggs have a panel only while their kind is among the level's colours.
  for (ContiniusTiles* rule : {&level.bottleObj, &level.eggObj})
    if (std::ranges::count(level.colors, rule->type)) show(*rule);
}

void TasksCreationDialog::onOk() {
  EditorLocation& level = *editor();
  level.setTasks(grid->getElementTasks());
  level.colors = grid->colors();
  level.percents = percentsPanel->getPercents();
  // With too few colours the notice opens over this dialog, which stays, and the steps below are
  // not taken.
  if (level.colors.size() < TilesInfo::STONE_MIN_CNT)
    return currentScreen()->addDialog(make<SmallColorCountDialog>());
  level.updateTilesByColors(grid->forbiddenColors());
  level._colColorsMan.tryRemoveForbiddenColors(grid->forbiddenColors());
  onRemove();
}
