/*
 * Lays one display object on another and answers a press in one of two ways, chosen by
 * needColored_: the base's tint or the Squash movements. The back must be given, while the front
 * may be null.
 */
#include "ui/buttons/TwoDisplaysButton.h"

#include "ui/buttons/Squash.h"

TwoDisplaysButton::TwoDisplaysButton(Ref<Node> back, Ref<Node> front, std::optional<Point> position,
                                     Callback touchFunction, bool needColored)
    : TouchButton("", "", position, std::move(touchFunction)),
      back_(std::move(back)),
      front_(std::move(front)),
      needColored_(needColored) {}

void TwoDisplaysButton::createButtonBack() {
  darken(back_);
  addChild(back_);
}

void TwoDisplaysButton::createInButtonContent() {
  if (!front_) return;
  // The front's origin goes to the middle of the back, so it looks centred only if its own pivot
  // is in its middle.
  front_->setPosition(back_->width() / 2, back_->height() / 2);
  addChild(front_);
}

void TwoDisplaysButton::onButtonTouch() {
  if (needColored_) {
    TouchButton::onButtonTouch();
    return;
  }
  Squash::animButtonBack(back_);
  if (front_) Squash::animButtonIcon(front_);
}

void TwoDisplaysButton::onButtonUnTouch() {
  if (needColored_)
    TouchButton::onButtonUnTouch();
  else
    setScale(1);
}
