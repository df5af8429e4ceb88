/*
 * Builds the title, buttons and number, then runs setValue, through which later changes also go
 * and which shows the number and saves it where a field is given. The create and show methods are
 * virtual, so a subclass can swap its parts.
 */
#include "editor/panels/Stepper.h"

#include "rules/player/AppData.h"
#include "ui/buttons/TextButton.h"

using namespace EditorLook;

namespace {
constexpr int TITLE_SIZE = 30;
constexpr double VALUE_Y = 30;
}  // namespace

void Stepper::build() {
  EditorPart::build();
  add(label(settings_.title, {settings_.width / 2, 0}, TITLE_SIZE, WHITE, Align::center,
            int(settings_.width - 2 * SMALL_BUTTON)));
  createButtons();
  createValue();
  // Last, because showValue needs what createValue makes; it also saves the starting number.
  setValue(value_);
}

void Stepper::createButtons() {
  add(smallButton("-", {0, 0}, bind(this, &Stepper::onMinus)));
  add(smallButton("+", {settings_.width - SMALL_BUTTON, 0}, bind(this, &Stepper::onPlus)));
}

void Stepper::createValue() {
  valueText_ = add(label("", {settings_.width / 2, VALUE_Y}, settings_.valueSize));
}

void Stepper::showValue() { valueText_->setText(std::to_string(value_)); }

void Stepper::setValue(int value) {
  value_ = value;
  showValue();
  if (!settings_.savedAs) return;
  (*appData()).*settings_.savedAs = value;
  appData()->write();
}

// Each button checks just its own end, so a value set outside the range can be stepped back
// towards it.
void Stepper::onMinus() {
  if (value_ > settings_.lowest) setValue(value_ - 1);
}

void Stepper::onPlus() {
  if (value_ < settings_.highest) setValue(value_ + 1);
}
