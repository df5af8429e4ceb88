/*
 * Builds a booster button from four pictures and switches its badge between a counter and a plus.
 * createButtonBack makes the pictures, so the badge methods can only be called after it. On an
 * unavailable button the icon and badges exist but are not added as children, so switching them
 * shows nothing.
 */
#include "ui/buttons/BonusButton.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "ui/buttons/Squash.h"

namespace {
// Design units.
constexpr Point ICON{100, 100}, CIRCLE{-16, 2}, PLUS{-14, 5};
constexpr double ICE_CREAM_TURN = 19;  // degrees
}  // namespace

// An unavailable button drops the callback it is given, so callers may pass one regardless.
BonusButton::BonusButton(std::string iconTextureName, std::optional<Point> position, bool available,
                         Callback touchFunction)
    : TouchButton("", std::move(iconTextureName), position,
                  available ? std::move(touchFunction) : Callback()),
      available_(available) {}

void BonusButton::createButtonBack() {
  back_ = ImageUtil::createStaticMovie("btn_boosters_stat", Application::instance()->animLib, std::nullopt,
                                       available_);
  addChild(back_);
  // Only this icon is drawn turned; the others get 0 degrees.
  const double turn = innerTextureName_ == "boosters4_icon" ? ICE_CREAM_TURN : 0;
  icon_ = ImageUtil::createImage(atlas_, innerTextureName_, ICON, 1, 1, turn);
  icon_->alignPivot();
  circle_ = ImageUtil::createImage(atlas_, "CounterIcon_res5", CIRCLE, 1, 1, 0, true);
  plus_ = ImageUtil::createImage(atlas_, "add_boosters", PLUS);
  if (!available_) return;  // its owner may still tell it what to show
  for (const auto& part : {icon_, circle_, plus_}) addChild(part);
}

void BonusButton::onButtonTouch() {
  Squash::animButtonBack(back_);
  Squash::animButtonIcon(icon_);
}

void BonusButton::showCircleImage() {
  circle_->setVisible(true);
  plus_->setVisible(false);
}

void BonusButton::showPlusImage() {
  circle_->setVisible(false);
  plus_->setVisible(true);
}

// Leaves the plus as it is, unlike the two methods above.
void BonusButton::setVisibilityCircleImage(bool visible) { circle_->setVisible(visible); }
