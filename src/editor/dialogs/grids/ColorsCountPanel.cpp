/*
 * Makes a row of tick boxes for the kinds that can be colours, and keeps colors_ in step with them
 * through onTick(). The result is read from colors().
 */
#include "editor/dialogs/grids/ColorsCountPanel.h"

#include <algorithm>

#include "editor/EditorColumnColorsManager.h"
#include "rules/levels/GamePlayConfig.h"

void ColorsCountPanel::build() {
  EditorPart::build();
  // Kinds that get no cell could not be unticked, so they leave the list first.
  std::erase_if(colors_, [](int kind) { return !GamePlayConfig::isIdCanBeInColors(kind); });
  for (const int kind : GamePlayConfig::COLOR_TASKS) {
    if (!GamePlayConfig::isIdCanBeInColors(kind)) continue;
    // The cells made so far give the place: the third stands at x 172.
    cells_.push_back(addPart<BaseCell>(Point{double(cells_.size()) * BaseCell::STEP, 0}, kind,
                                       std::ranges::count(colors_, kind) > 0,
                                       std::ranges::count(levelColors_, kind) > 0));
    cells_.back()->changeAvailabilityEvent.addListener(bind(this, &ColorsCountPanel::onTick));
  }
}

void ColorsCountPanel::onTick(const Ref<BaseCell>& cell) {
  setHasColor(colors_, cell->colorNum, cell->isAvailable());
}

void ColorsCountPanel::setDefaultColors() {
  // Ticking the cells below also runs onTick() for each of them.
  colors_ = levelColors_;
  for (const auto& cell : cells_)
    if (cell->isEnabled) cell->setIsAvailable(true);
}
