/*
 * Makes a node pulse by a chain of tweens on the main clock: the end of each one calls breathe,
 * which turns the direction and starts the next.
 */
#include "hud/tools/AnimatorOne.h"

#include "platform/display/Tween.h"

AnimatorOne::AnimatorOne(Ref<Node> object, double delay)
    : object_(std::move(object)), scale_{object_->scaleX(), object_->scaleY()}, delay_(delay) {}

void AnimatorOne::build() {
  object_->setScaleX(scale_.x * MAX_SCALE);
  object_->setScaleY(scale_.y * MAX_SCALE);
  breathe();
}

void AnimatorOne::breathe() {
  isLow_ = !isLow_;
  const double factor = isLow_ ? MIN_SCALE : MAX_SCALE;
  // The delay is handed over once and zeroed, so only the first tween waits.
  tween_ = make<Tween>(object_, SCALE_TIME)
               ->to(Prop::scaleX, scale_.x * factor)
               ->to(Prop::scaleY, scale_.y * factor)
               ->delay(std::exchange(delay_, 0))
               ->onEnd(bind(this, &AnimatorOne::breathe));
  resume();
}

// tween_ is kept, so that resume can put the same one back.
void AnimatorOne::stop() { mainClock().remove(tween_); }

void AnimatorOne::resume() { mainClock().add(tween_); }

void AnimatorOne::destroy() {
  mainClock().removeTweens(object_);
  tween_ = nullptr;
}
