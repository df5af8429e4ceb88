/*
 * Lends a game object to the layers of a movie and restores its old transform when it goes back.
 * startInit records the transform and the parent before the layers exist, since drawing may move
 * the object into this movie. A normal end, removeLoopMovie and an early dispose all go through
 * giveBack.
 */
#include "animation/SampleMovie.h"

#include "animation/SampleLayer.h"

namespace {

KeyframeMold transformOf(const Node& node) {
  KeyframeMold transform;
  transform.x = node.x(), transform.y = node.y();
  transform.scaleX = node.scaleX(), transform.scaleY = node.scaleY();
  transform.pivotX = node.pivotX(), transform.pivotY = node.pivotY();
  transform.skewX = node.skewX(), transform.skewY = node.skewY();
  transform.alpha = node.alpha();
  return transform;
}

void setTransform(Node& node, const KeyframeMold& transform) {
  node.setX(transform.x), node.setY(transform.y);
  node.setScaleX(transform.scaleX), node.setScaleY(transform.scaleY);
  node.setPivotX(transform.pivotX), node.setPivotY(transform.pivotY);
  node.setSkewX(transform.skewX), node.setSkewY(transform.skewY);
  node.setAlpha(transform.alpha);
}

}  // namespace

void SampleMovie::startInit(Ref<Node> target, bool afterEndRemove, Callback onRemove) {
  toAnimDispObj_ = std::move(target);
  afterEndRemove_ = afterEndRemove;
  if (afterEndRemove) onRemoveFunc_ = std::move(onRemove);
  startParamsKF_ = transformOf(*toAnimDispObj_);
  // Held weakly, so the movie does not keep the container alive; dispose checks whether it still
  // stands.
  if (auto* parent = toAnimDispObj_->parent())
    home_ = std::static_pointer_cast<Container>(parent->shared_from_this());
  buildLayers();
  drawFirstFrame();
}

Ref<Layer> SampleMovie::createLayer(const LayerMold& mold) {
  return make<SampleLayer>(*this, mold, library_, toAnimDispObj_);
}

void SampleMovie::setStartParamsToMovie() { setTransform(*this, startParamsKF_); }

void SampleMovie::stopped() {
  // Comes before the base call, so that listeners of completeEvent find the object already given
  // back.
  if (afterEndRemove_) giveBack();
  // From here on dispose no longer brings the object home.
  hasEnded_ = true;
  PlayedMovie::stopped();
}

void SampleMovie::removeLoopMovie() {
  // Sets the state without going through stopped(), so completeEvent does not fire.
  stop();
  goTo(numFrames() - 1);
  giveBack();
}

void SampleMovie::setFrameRate(double frameRate) {
  // duration_ is not worked out again: 30 frames made for 30 a second and set to 60 reach the last
  // one after about half a second and hold it until the second is over.
  if (toAnimDispObj_) frameRate_ = frameRate;
}

void SampleMovie::giveBack() {
  if (toAnimDispObj_->parent() != this) {  // it went back before, or its owner took it
    if (onRemoveFunc_) removeFromParent();
    return;
  }
  onRemoveFunc_();
  // Set after the callback, so that the old transform stands whatever the callback did to it.
  setTransform(*toAnimDispObj_, startParamsKF_);
}

void SampleMovie::dispose() {
  const auto home = home_.lock();
  if (!hasEnded_ && home && !home->isDisposed() && toAnimDispObj_->parent() == this) {
    // Read before giveBack, whose callback may take the movie out of the container and lose the
    // place.
    const int place = parent() == home.get() ? home->indexOf(this) : onTop;
    giveBack();
    // If the callback left the object here, it is moved home now, before the base class disposes
    // what the movie still holds.
    if (toAnimDispObj_->parent() == this) home->addChild(toAnimDispObj_, place);
  }
  PlayedMovie::dispose();
}
