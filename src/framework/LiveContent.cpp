/*
 * Makes a node swell and shrink without end: each tween takes it to the other extreme around its
 * scale at construction, and the tween's end callback starts the next one.
 */
#include "framework/LiveContent.h"

#include "platform/display/Tween.h"

LiveContent::LiveContent(Ref<Node> object, double scaleTime, double delay)
    : object_(std::move(object)),
      scale_{object_->scaleX(), object_->scaleY()},
      scaleTime_(scaleTime),
      delay_(delay) {}

void LiveContent::build() {
  // isLow_ starts false, so the first breath goes down; from here it covers the full range, for a
  // scale of 1 from 1.03 to 0.97.
  object_->setScaleX(scale_.x * MAX_SCALE);
  object_->setScaleY(scale_.y * MAX_SCALE);
  breathe();
}

void LiveContent::breathe() {
  isLow_ = !isLow_;
  const double factor = isLow_ ? MIN_SCALE : MAX_SCALE;
  // The exchange leaves 0 in delay_, so the first breath alone waits.
  tween_ = make<Tween>(object_, scaleTime_)
               ->to(Prop::scaleX, scale_.x * factor)
               ->to(Prop::scaleY, scale_.y * factor)
               ->delay(std::exchange(delay_, 0))
               ->onEnd(bind(this, &LiveContent::breathe));
  resume();
}

void LiveContent::stop() { mainClock().remove(tween_); }

void LiveContent::resume() { mainClock().add(tween_); }

void LiveContent::destroy() {
  mainClock().removeTweens(object_);
  tween_ = nullptr;
}
