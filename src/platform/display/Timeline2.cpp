/*
 * Moves a node through two legs, from its start to the half values and on to the full ones, at a
 * progress the caller sets. Each leg eases out by itself, so the motion slows toward the half
 * values and then sets off again.
 */
#include "platform/display/Timeline2.h"

#include <algorithm>

#include "platform/base/Easing.h"

namespace {

Timeline2::Values valuesOf(const Node& node) {
  return {node.x(),     node.y(),     node.scaleX(), node.scaleY(), node.skewX(),
          node.skewY(), node.alpha(), node.pivotX(), node.pivotY()};
}

}  // namespace

void Timeline2::setProgress(double progress) {
  // Read once, so going backward leads to the same start.
  if (!start_) start_ = valuesOf(*target_);
  progress = std::clamp(progress, 0.0, 1.0);
  const bool firstHalf = progress <= 0.5;
  const Values& from = firstHalf ? *start_ : half_;
  const Values& to = firstHalf ? half_ : full_;
  // Progress 0.75 is the middle of the second leg: 0.5 before easing.
  const double part = Ease::quadOut(firstHalf ? 2 * progress : 2 * progress - 1);
  const auto between = [&](double Values::*value) { return from.*value + (to.*value - from.*value) * part; };
  target_->setX(between(&Values::x));
  target_->setY(between(&Values::y));
  target_->setScaleX(between(&Values::scaleX));
  target_->setScaleY(between(&Values::scaleY));
  target_->setSkewX(between(&Values::skewX));
  target_->setSkewY(between(&Values::skewY));
  target_->setAlpha(between(&Values::alpha));
  target_->setPivotX(between(&Values::pivotX));
  target_->setPivotY(between(&Values::pivotY));
}
