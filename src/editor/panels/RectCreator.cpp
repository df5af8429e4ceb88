/*
 * Draws an outline as four bars on a canvas that build creates, so setRColor may be called from
 * then on; each new colour clears and redraws the whole.
 */
#include "editor/panels/RectCreator.h"

#include "basics/DeviceAdapt.h"

namespace {
constexpr double ALPHA = 0.999;
}

Ref<RectCreator> RectCreator::around(Rect area, double thickness, Colour colour) {
  const double unit = DeviceAdapt::multiply();
  return make<RectCreator>(area.left * unit, area.top * unit, area.width * unit, area.height * unit,
                           thickness * unit, colour);
}

void RectCreator::build() {
  MSprite::build();
  setTouchable(false);
  addChild(canvas_ = make<Shapes>());
  createRect();
}

void RectCreator::setRColor(Colour colour) {
  _rColor = colour;
  createRect();
}

void RectCreator::createRect() {
  const auto [x, y, width, height] = area_;
  canvas_->clear();
  canvas_->rect(x, y, width, _rTickness, _rColor, ALPHA);
  // The bars lie inside the area: from x 0, with a width of 180 and a thickness of 10, this one
  // starts at 170.
  canvas_->rect(area_.right() - _rTickness, y, _rTickness, height, _rColor, ALPHA);
  canvas_->rect(x, area_.bottom() - _rTickness, width, _rTickness, _rColor, ALPHA);
  canvas_->rect(x, y, _rTickness, height, _rColor, ALPHA);
}
