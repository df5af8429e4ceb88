/*
 * Builds a button from overridable steps and turns touches into callbacks. Parts handed to
 * darken() while building are collected, so that tint() can colour them together later. A touch
 * arrives in onTouched(), which changes the look and, on a release near the start, goes on to
 * onTouch() for the callback. step() repeats through the same onTouch(), relying on the pressed
 * flag and the counter that onTouched() keeps.
 */
#include "ui/buttons/TouchButton.h"

#include "app/Application.h"
#include "basics/MathUtils.h"
#include "framework/ImageUtil.h"
#include "framework/MSprite.h"

TouchButton::TouchButton(std::string backTextureName, std::string innerTextureName,
                         std::optional<Point> position, Callback touchFunction, Ref<Atlas> atlas)
    : backTextureName_(std::move(backTextureName)),
      innerTextureName_(std::move(innerTextureName)),
      position_(position),
      touchFunction_(std::move(touchFunction)),
      atlas_(std::move(atlas)) {}

void TouchButton::build() {
  if (!atlas_) atlas_ = Application::instance()->commonAtlas;
  onSetupLayers();
  createButtonBack();
  Node::onTouch.connect(bind(this, &TouchButton::onTouched));
  createInButtonContent();
  if (position_) {
    alignPivot();
    // With the pivot in the middle, half the size is added to bring the top-left corner to
    // position_: a button 80 wide at x = 20 is set to x = 60.
    const Rect bounds = getBounds(this);
    setPosition(position_->x + bounds.width / 2, position_->y + bounds.height / 2);
  }
  additionAct();
}

void TouchButton::createButtonBack() {
  btnBackImage = ImageUtil::createImage(atlas_, backTextureName_, std::nullopt, 1, 1, 0, true);
  darken(btnBackImage);
  addChild(btnBackImage);
}

void TouchButton::createInButtonContent() {
  if (innerTextureName_.empty()) return;
  const auto icon = ImageUtil::createImage(atlas_, innerTextureName_);
  darken(icon);
  icon->setPosition((width() - icon->width()) / 2, (height() - icon->height()) / 2);
  addChild(icon);
}

void TouchButton::darken(const Ref<Node>& part) {
  // Parts of other types are left out, as tint() can colour only these two.
  if (std::dynamic_pointer_cast<Image>(part) || std::dynamic_pointer_cast<MeshBatch>(part))
    images_.push_back(part);
}

void TouchButton::tint(Colour colour) {
  for (const auto& part : images_) {
    if (const auto image = std::dynamic_pointer_cast<Image>(part)) image->setColour(colour);
    if (const auto batch = std::dynamic_pointer_cast<MeshBatch>(part)) batch->setColour(colour);
  }
}

void TouchButton::onTouched(const TouchEvent& event) {
  const Touch* touch = event.touch(this);
  if (!touch || !isEnabled_) return;
  const Point place = MSprite::getMouseGlobalPosition(touch).value();
  if (touch->phase == TouchPhase::began) {
    startPoint_ = place;
    onButtonTouch();
    isPressed_ = true;
  } else if (touch->phase == TouchPhase::ended) {
    // Look and state are put back before the callback, which may destroy this button, as the one
    // in SoundsIndicators does.
    onButtonUnTouch();
    isPressed_ = false;
    index_ = 0;
    if (!startPoint_ ||
        MathUtils::getDistance(startPoint_->x, startPoint_->y, place.x, place.y) < adaptSize(MIN_DISTANCE))
      onTouch();
  }
}

void TouchButton::onTouch() {
  if (toSendObject.isMissing())
    callBack(shared(this));
  else
    callBack(toSendObject);
}

void TouchButton::step() {
  constexpr int FAST_FROM = 60, SLOW = 8, FAST = 3;  // steps
  if (!isPressed_ || !isEnabled_) return;
  ++index_;
  // Calls back at steps 8, 16 and so on up to 56, then faster at 60, 63, 66.
  if (index_ % (index_ < FAST_FROM ? SLOW : FAST) == 0) onTouch();
}
