/*
 * build() draws through the overridable contentCreation(), so a subclass can add to the rectangle;
 * the two handlers then change only the rectangle's brightness.
 */
#include "ui/buttons/ShapeButton.h"

namespace {
constexpr double OPACITY = 0.999;
}

void ShapeButton::build() {
  MSprite::build();
  setPosition(rec_.left, rec_.top);
  contentCreation();
  onPress.addListener(onPressed_);
}

void ShapeButton::contentCreation() {
  shape_ = make<Shapes>();
  shape_->rect(0, 0, rec_.width, rec_.height, colour_, OPACITY);
  addChild(shape_);
}

void ShapeButton::pressHandler() {
  shape_->setBrightness(1);
  MSprite::pressHandler();
}

void ShapeButton::clickHandler() { shape_->setBrightness(0); }
