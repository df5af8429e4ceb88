/*
 * Turns keyframes into display objects and shows the one that belongs to the present frame. build
 * makes them all hidden and then shows the first; drawFrame moves the keyframe index on, swaps
 * displays if needed and places the shown one. drawFrame does not search backwards, so movieLooped
 * has to come before an earlier frame is drawn.
 */
#include "animation/Layer.h"

#include <algorithm>

#include "animation/LibraryBrisel.h"
#include "animation/Movie.h"

namespace {

double eased(double t, double ease) {
  if (ease == 0) return t;
  const double curve = ease < 0 ? 1 - (1 - t) * (1 - t) : t * t;
  const double part = std::abs(ease);
  return part * curve + (1 - part) * t;
}

}  // namespace

void colourImage(Image& image, const KeyframeMold& keyframe) {
  if (image.colour() != 0xFFFFFF) return;
  if (!keyframe.hasMultiplier()) {
    image.setColour(keyframe.tint());
    return;
  }
  image.setColour(keyframe.multiplierColour());
  image.offset(keyframe.redOffset, keyframe.greenOffset, keyframe.blueOffset);
}

void Layer::build() {
  frames_ = mold_.frames();
  const auto& keyframes = mold_.keyframes;
  const bool isEmpty = std::ranges::all_of(keyframes, &KeyframeMold::isEmpty) && !isFlipbook_;
  // Here displays_ stays empty, which later makes drawFrame return at once; current_ still holds a
  // node, so it can be used without a check.
  if (keyframes.empty() || isEmpty) {
    current_ = addDisplay({});
  } else {
    displays_.reserve(keyframes.size());
    // Only neighbours are compared: the refs A, A, B, A give three displays, the last A being a
    // new one.
    for (std::size_t i = 0; i < keyframes.size(); ++i)
      displays_.push_back(i > 0 && keyframes[i].ref == keyframes[i - 1].ref ? displays_[i - 1]
                                                                            : addDisplay(keyframes[i]));
    current_ = displays_.front();
  }
  current_.node->setVisible(true);
  current_.node->setName(mold_.name);
}

Layer::Display Layer::addDisplay(const KeyframeMold& keyframe) {
  Display display;
  display.node = createDisplay(keyframe);
  // The raw pointers are valid as long as node, which the same struct holds; they are null for a
  // node of another kind.
  display.animated = dynamic_cast<Animated*>(display.node.get());
  display.movie = dynamic_cast<Movie*>(display.node.get());
  display.node->setVisible(false);
  movie_.addChild(display.node);
  return display;
}

Ref<Node> Layer::createDisplay(const KeyframeMold& keyframe) {
  if (keyframe.isEmpty()) return make<Container>();
  auto display = library_->createDisplayObject(keyframe.ref);
  if (auto* image = dynamic_cast<Image*>(display.get())) colourImage(*image, keyframe);
  return display;
}

void Layer::drawFrame(int frame) {
  if (displays_.empty()) return;
  // Frames count from 0, so a frame equal to frames_ is already past the end.
  if (frame >= frames_) {  // over before its movie: hidden until the movie wraps
    current_.node->setVisible(false);
    keyframeIdx_ = displays_.size() - 1;
    needsKeyframeUpdate_ = true;
    return;
  }
  const auto& keyframes = mold_.keyframes;
  // One call may pass several keyframes: with starts at 0, 5 and 8, frame 9 takes the index from 0
  // to 2.
  while (keyframeIdx_ + 1 < keyframes.size() && keyframes[keyframeIdx_ + 1].index <= frame) {
    ++keyframeIdx_;
    needsKeyframeUpdate_ = true;
  }
  if (needsKeyframeUpdate_) chooseDisplay();
  place(frame);
}

void Layer::chooseDisplay() {
  needsKeyframeUpdate_ = false;
  const Display& next = displays_[keyframeIdx_];
  // Within a run the node stays the same, so it is neither renamed nor told that it was added;
  // place sets its visibility in either case.
  if (next.node == current_.node) return;
  current_.node->setVisible(false);
  next.node->setName(current_.node->takeName());  // the layer's own; a copy would take memory
  if (next.movie) next.movie->addedToLayer();
  current_ = next;
}

void Layer::place(int frame) {
  const KeyframeMold& from = mold_.keyframes[keyframeIdx_];
  const bool isLast = keyframeIdx_ + 1 == mold_.keyframes.size();
  // Without a tween, `to` is `from` and t is 0, so the keyframe's own values come out. With a
  // start at 10, a duration of 4 and x going from 0 to 8 without ease, frame 11 gives t 0.25 and x
  // 2.
  const bool moves = !isLast && from.tweened && frame > from.index && from.duration > 0;
  const KeyframeMold& to = moves ? mold_.keyframes[keyframeIdx_ + 1] : from;
  const double t = moves ? eased(static_cast<double>(frame - from.index) / from.duration, from.ease) : 0;
  const auto between = [&](double KeyframeMold::*value) {
    return from.*value + (to.*value - from.*value) * t;
  };

  Node& node = *current_.node;
  node.setX(origin_.x + between(&KeyframeMold::x));
  node.setY(origin_.y + between(&KeyframeMold::y));
  node.setScaleX(between(&KeyframeMold::scaleX));
  node.setScaleY(between(&KeyframeMold::scaleY));
  node.setSkewX(between(&KeyframeMold::skewX));
  node.setSkewY(between(&KeyframeMold::skewY));
  node.setAlpha(between(&KeyframeMold::alpha));
  // Pivot and visibility are not interpolated: they hold until the next keyframe.
  node.setPivotX(origin_.x + from.pivotX);
  node.setPivotY(origin_.y + from.pivotY);
  node.setVisible(from.visible);
}

void Layer::movieLooped() {
  keyframeIdx_ = 0;
  needsKeyframeUpdate_ = true;
}

void Layer::advanceTime(double seconds) {
  // Only the current display moves on; nested movies of other keyframes stand still.
  if (current_.animated) current_.animated->advanceTime(seconds);
}

void Layer::setTouchable(bool touchable) {
  for (const Display& display : displays_) display.node->setTouchable(touchable);
}

Rect Layer::expandBounds(const Node* space, Rect bounds) const {
  // The displays are tested first, because a layer without them may have no keyframe to index.
  if (displays_.empty() || mold_.keyframes[keyframeIdx_].isEmpty()) return bounds;
  const Rect shown = current_.node->getBounds(space);
  // Bounds without an area count as nothing yet and are replaced; joining them would stretch the
  // result to their corner.
  if (bounds.width == 0 || bounds.height == 0) return shown;
  const double left = std::min(bounds.left, shown.left), top = std::min(bounds.top, shown.top);
  return {left, top, std::max(bounds.right(), shown.right()) - left,
          std::max(bounds.bottom(), shown.bottom()) - top};
}
