/*
 * Shows the percentage of one star with its buttons, and the points it comes to. The cell does not
 * keep the total, so after a changeEvent the points stay as they were until updateCount() is
 * called.
 */
#include "editor/dialogs/grids/PercentCell.h"

#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {
constexpr double PERCENT_X = 100, PLUS_X = 140, COUNT_X = 270, BUTTONS_Y = 44, NUMBERS_Y = 60;
constexpr int TEXT_SIZE = 30;
}  // namespace

void PercentCell::build() {
  EditorPart::build();
  add(label(std::to_string(star_ + 1) + " star %", {PERCENT_X, 0}, TEXT_SIZE));
  add(label("count", {COUNT_X, 0}, TEXT_SIZE));
  add(smallButton("-", {0, BUTTONS_Y}, bind(this, &PercentCell::onMinus)));
  add(smallButton("+", {PLUS_X, BUTTONS_Y}, bind(this, &PercentCell::onPlus)));
  percentText_ = add(label(std::to_string(percent_), {PERCENT_X, NUMBERS_Y}, TEXT_SIZE, VALUE));
  countText_ = add(label("", {COUNT_X, NUMBERS_Y}, TEXT_SIZE, VALUE));
}

void PercentCell::setPercent(int percent) {
  percent_ = percent;
  percentText_->setText(std::to_string(percent));
  changeEvent.dispatch();
}

void PercentCell::updateCount(int total) {
  // The product is taken in 64 bits so that a large total cannot overflow. The division drops the
  // fraction: 35 percent of 1250 gives 437.
  countText_->setText(std::to_string(1LL * total * percent_ / 100));
}
