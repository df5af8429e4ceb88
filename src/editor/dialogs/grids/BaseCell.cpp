/*
 * Shows the icon of one kind and, where allowed, a tick box. A tap runs through onTick() to the
 * virtual setIsAvailable(), which stores the state, redraws and tells the listeners.
 */
#include "editor/dialogs/grids/BaseCell.h"

#include "board/ObjectsCreator.h"
#include "rules/levels/GamePlayConfig.h"
#include "ui/buttons/TouchButton.h"

namespace {
constexpr Point TICK_BOX{13, 4};
constexpr double FAINT = 0.3;
}  // namespace

// The caller's wish is not enough for a tick box: the kind must also be able to be a colour.
BaseCell::BaseCell(Point position, int colorNum, bool isAvailable, bool isEnabled, bool withTickBox)
    : EditorPart(position),
      colorNum(colorNum),
      isEnabled(isEnabled),
      isAvailable_(isAvailable),
      hasTickBox_(withTickBox && GamePlayConfig::isIdCanBeInColors(colorNum)) {}

void BaseCell::build() {
  EditorPart::build();
  icon_ = add(EditorLook::fitted(ObjectsCreator::create(colorNum), {0, -ICON}, ICON));
  showTick();
}

void BaseCell::showTick() {
  if (!hasTickBox_) return;
  icon_->setAlpha(isAvailable_ ? 1 : FAINT);
  // The box is made for one state, so each change replaces it.
  freeTouchButton(box_);
  box_ = add(EditorLook::tickBox(isAvailable_, TICK_BOX, bind(this, &BaseCell::onTick)));
  box_->setAlpha(isEnabled ? 1 : FAINT);
}

void BaseCell::onTick() {
  // Only taps are held back here; code can still set a disabled cell.
  if (isEnabled) setIsAvailable(!isAvailable_);
}

void BaseCell::setIsAvailable(bool isAvailable) {
  isAvailable_ = isAvailable;
  showTick();
  changeAvailabilityEvent.dispatch();
}
