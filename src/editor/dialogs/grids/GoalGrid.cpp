/*
 * Lays out one counter cell per kind, row by row, passes step() on to them so that held buttons
 * repeat, and scales its whole content on a tap of the zoom button.
 */
#include "editor/dialogs/grids/GoalGrid.h"

#include <algorithm>

#include "platform/display/Tween.h"
#include "rules/levels/GamePlayConfig.h"
#include "ui/buttons/TextButton.h"

namespace {
constexpr int IN_A_ROW = GamePlayConfig::TASKS_IN_ONE_ROW + 1;
constexpr double ROW_STEP = 350;
constexpr Rect ZOOM_BUTTON{-128, -250, 120, 120};
constexpr double ZOOM = 1.5, ZOOM_TIME = 0.3;
}  // namespace

void GoalGrid::build() {
  EditorPart::build();
  for (const int kind : kinds_) {
    int count = 0;
    // Goals of 4 and 3 of one kind show as 7.
    for (const ElementTask& task : tasks_) count += task.colorNum == kind ? task.count : 0;
    // With ten in a row, the twelfth cell has col 1 and row 1.
    const int col = int(cells_.size()) % IN_A_ROW, row = int(cells_.size()) / IN_A_ROW;
    cells_.push_back(addPart<ElementCell>(Point{col * BaseCell::STEP, row * ROW_STEP}, kind,
                                          colors_ && std::ranges::count(*colors_, kind), count,
                                          colors_ != nullptr));
  }
  zoomButton_ = add(EditorLook::button("2x", ZOOM_BUTTON, 60, bind(this, &GoalGrid::onZoom)));
}

void GoalGrid::step() {
  for (const auto& cell : cells_) cell->step();
}

void GoalGrid::onZoom() {
  isScaled_ = !isScaled_;
  zoomButton_->setText(isScaled_ ? "1x" : "2x");
  // A second tap during the zoom would otherwise leave two tweens pulling at one scale.
  mainClock().removeTweens(content);
  mainClock().add(make<Tween>(content, ZOOM_TIME)->to(Prop::scale, isScaled_ ? ZOOM : 1));
}
