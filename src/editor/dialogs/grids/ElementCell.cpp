/*
 * Adds a counter to the cell. Both buttons and the unticking go through setCount(), which stores
 * the number, shows it and sends the event.
 */
#include "editor/dialogs/grids/ElementCell.h"

#include "rules/levels/GamePlayConfig.h"
#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {
constexpr double MINUS_Y = -250, COUNT_Y = -190, PLUS_Y = -140;
constexpr int COUNT_SIZE = 48;
}  // namespace

void ElementCell::build() {
  BaseCell::build();
  // A kind that cannot be a goal has no buttons and no text, hence the check in setCount().
  if (!GamePlayConfig::isIdCanBeInTask(colorNum)) return;
  constexpr double x = (ICON - SMALL_BUTTON) / 2;
  buttons_ = {add(smallButton("-", {x, MINUS_Y}, bind(this, &ElementCell::onMinus))),
              add(smallButton("+", {x, PLUS_Y}, bind(this, &ElementCell::onPlus)))};
  countText_ =
      add(label(std::to_string(count_), {ICON / 2, COUNT_Y}, COUNT_SIZE, WHITE, Align::center, int(ICON)));
}

void ElementCell::step() {
  for (const auto& held : buttons_) held->step();
}

void ElementCell::setIsAvailable(bool isAvailable) {
  BaseCell::setIsAvailable(isAvailable);
  // Runs after the listeners have heard of the tick. The old count does not return when the cell
  // is ticked again.
  if (!isAvailable && count_ > 0) setCount(0);
}

void ElementCell::setCount(int count) {
  count_ = count;
  if (countText_) countText_->setText(std::to_string(count));
  changeCountEvent.dispatch();
}
