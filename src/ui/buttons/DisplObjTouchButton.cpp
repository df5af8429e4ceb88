/*
 * Puts a ready display object in place of the base's back picture, and makes the colour change on
 * press optional; placing, touches and the icon stay with the base.
 */
#include "ui/buttons/DisplObjTouchButton.h"

DisplObjTouchButton::DisplObjTouchButton(Ref<Node> back, std::string innerTextureName,
                                         std::optional<Point> position, Callback touchFunction,
                                         Ref<Atlas> atlas, bool needColored, int btnId)
    : TouchButton("", std::move(innerTextureName), position, std::move(touchFunction), std::move(atlas)),
      btnId(btnId),
      back_(std::move(back)),
      needColored_(needColored) {}

void DisplObjTouchButton::createButtonBack() {
  // The base step is not called, so btnBackImage stays empty with or without a back.
  if (!back_) return;
  darken(back_);
  addChild(back_);
}

void DisplObjTouchButton::onButtonTouch() {
  if (needColored_) TouchButton::onButtonTouch();
}

void DisplObjTouchButton::onButtonUnTouch() {
  if (needColored_) TouchButton::onButtonUnTouch();
}
