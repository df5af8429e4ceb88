/*
 * Adds a tween between the second and third keyframes, moved by the caller's percentage and not by
 * the clock. A level icon met while the displays are made is set up at once and remembered.
 */
#include "animation/BaseLevelMapHelperLayer.h"

namespace {

Timeline2::Values valuesOf(const KeyframeMold& k) {
  return {k.x, k.y, k.scaleX, k.scaleY, k.skewX, k.skewY, k.alpha, k.pivotX, k.pivotY};
}

}  // namespace

void BaseLevelMapHelperLayer::build() {
  Layer::build();
  const auto& keyframes = mold_.keyframes;
  // Neighbouring keyframes with one ref share a node, so equal nodes mean one symbol to tween. A
  // layer that shows nothing has no displays and fails the size check.
  if (displays_.size() >= 3 && !keyframes[1].isEmpty() && displays_[1].node == displays_[2].node)
    tweenAnim_ = make<Timeline2>(displays_[1].node, valuesOf(keyframes[1]), valuesOf(keyframes[2]));
}

Ref<Node> BaseLevelMapHelperLayer::createDisplay(const KeyframeMold& keyframe) {
  auto display = Layer::createDisplay(keyframe);
  if (auto icon = std::dynamic_pointer_cast<LevelMapIcon>(display)) {
    // The name goes first, because activateGraphics reads the level number from it.
    icon->setInstanceName(mold_.name);
    icon->activateGraphics(currAtlasId_);
    currLevelIcon_ = std::move(icon);
  }
  return display;
}

void BaseLevelMapHelperLayer::setPercentLayer(double percent) {
  if (tweenAnim_) tweenAnim_->setProgress(percent);
}
