/*
 * Scrolls a container by placing it at minus the scroll position, with a separate state for each
 * axis: resting, dragged, thrown or springing. Touches start and end drags, the wheel starts
 * throws, and Motion calls advance() from the clock while the area is on the stage. Positions pass
 * through the two setters, which first let followContent() measure changed content, so that limits
 * are up to date before they are used.
 */
#include "platform/display/ScrollArea.h"

#include <cmath>

#include "platform/base/Clock.h"
#include "platform/base/Easing.h"
#include "platform/display/Batcher.h"

namespace {
constexpr double DRAG_START = 0.01;                               // part of the window's width
constexpr double THROW_SECONDS = 0.1;                             // of the drag that count for the speed
constexpr double THROW_HALF_LIFE = 0.225, EDGE_HALF_LIFE = 0.04;  // s in which the speed falls by half
constexpr double SLOWEST = 10, SLOWEST_AT_EDGE = 200;             // units a second
constexpr double NOTCH = 0.15;  // part of the area that a notch of the wheel scrolls
constexpr double BACK_SECONDS = 0.3;
constexpr double FRAME = 1.0 / 60;
}  // namespace

// The area's place on the clock of the frames. It does not keep the area alive.
class ScrollArea::Motion : public Object, public Animated {
 public:
  explicit Motion(ScrollArea& area) : area_(area) {}
  void advanceTime(double seconds) override {
    // Keeps the area alive to the end of the step, even if something called in it lets go of the
    // last reference.
    const Ref<Object> kept = area_.shared_from_this();
    area_.advance(seconds);
  }

 private:
  ScrollArea& area_;
};

ScrollArea::~ScrollArea() {
  // Motion refers to the area directly, so it must be off the clock before the area is gone. There
  // is none if build() has not run.
  if (motion_) motion_->leaveClock();
}

void ScrollArea::build() {
  motion_ = make<Motion>(*this);
  content_ = make<Container>();
  addChild(content_);
  onTouch.connect(bind(this, &ScrollArea::touched));
  updateRange();
}

void ScrollArea::dispose() {
  motion_->leaveClock();
  Container::dispose();
}

void ScrollArea::enteredStage() { mainClock().add(motion_); }

void ScrollArea::leftStage() {
  motion_->leaveClock();
  finger_.reset();
  horizontal_.state = vertical_.state = State::resting;
}

void ScrollArea::setAreaSize(double width, double height) {
  areaWidth_ = width;
  areaHeight_ = height;
  areaChanged();
  followSizes();
}

void ScrollArea::followContent() {
  if (!followsContent()) return;
  // What is drawn is known without asking all content; only when it changed is the whole measured.
  const Rect drawn = content_->drawnArea();
  if (drawn == contentDrawn_) return;
  contentDrawn_ = drawn;
  const Rect bounds = content_->getBounds(content_.get());
  // Measured from the content's origin, not from its left edge: content from -20 to 300 has a
  // width of 300.
  const double width = std::max(0.0, bounds.right()), height = std::max(0.0, bounds.bottom());
  if (width == contentWidth_ && height == contentHeight_) return;
  contentWidth_ = width;
  contentHeight_ = height;
  followSizes();
}

// Content that became shorter must not leave an empty area behind. New limits alone move nothing: the
// owner may scroll there in its own time.
void ScrollArea::followSizes() {
  const auto isInside = [](const Axis& axis) { return axis.limited(axis.position) == axis.position; };
  // Has to be asked under the old limits. If content shrinks from 1000 to 600 in an area of 400,
  // position 500 was inside 0 to 600 and now moves to 200; a position that was already outside
  // stays.
  const bool wasInside[] = {isInside(horizontal_), isInside(vertical_)};
  updateRange();
  for (Axis* const axis : {&horizontal_, &vertical_})
    if (wasInside[axis == &vertical_] && axis->state == State::resting)
      scroll(*axis, axis->limited(axis->position));
}

void ScrollArea::updateRange() {
  setHorizontalRange(0, contentWidth_ - areaWidth_);
  setVerticalRange(0, contentHeight_ - areaHeight_);
}

void ScrollArea::setHorizontalRange(double lowest, double highest) { setRange(horizontal_, lowest, highest); }
void ScrollArea::setVerticalRange(double lowest, double highest) { setRange(vertical_, lowest, highest); }

void ScrollArea::setRange(Axis& axis, double lowest, double highest) {
  axis.lowest = lowest;
  // Content shorter than the area gives a negative highest, -100 for 200 in 300. It becomes 0, so
  // there is nothing to scroll.
  axis.highest = std::max(lowest, highest);
}

void ScrollArea::setHorizontalScrollPosition(double position) {
  // It must also come before the position is written, because it may itself scroll to a new limit.
  // The position is not limited here, since drags and throws go beyond the edges.
  followContent();  // so that the range is the one this position was meant for
  horizontal_.position = position;
  content_->setX(-position);
}

void ScrollArea::setVerticalScrollPosition(double position) {
  followContent();
  vertical_.position = position;
  content_->setY(-position);
}

Point ScrollArea::contentOffset() const { return {content_->x(), content_->y()}; }

void ScrollArea::scroll(Axis& axis, double position) {
  if (position == axis.position) return;
  &axis == &vertical_ ? setVerticalScrollPosition(position) : setHorizontalScrollPosition(position);
}

void ScrollArea::wheel(double notches) {
  if (!enabled_ || finger_) return;
  followContent();
  const bool isVertical = vertical_.on && vertical_.lowest < vertical_.highest;
  Axis& axis = isVertical ? vertical_ : horizontal_;
  if (!axis.on) return;
  // A throw covers its speed times this many seconds.
  const double seconds = THROW_HALF_LIFE / std::log(2);
  // Notches during a throw count from where it would have ended, so quick turns add up. In an area
  // 400 high one notch is 60 units: from rest at 100 the goal is 40 and the speed about -185. The
  // goal is limited, so the wheel does not aim past an edge.
  const double goal = axis.position + (axis.state == State::thrown ? axis.speed * seconds : 0);
  const double way = -notches * NOTCH * (isVertical ? areaHeight_ : areaWidth_);
  axis.speed = (axis.limited(goal + way) - axis.position) / seconds;
  axis.state = State::thrown;
}

void ScrollArea::stopScrolling() {
  finger_.reset();
  horizontal_.state = vertical_.state = State::resting;
}

bool ScrollArea::isScrolling() const {
  return horizontal_.state != State::resting || vertical_.state != State::resting;
}

void ScrollArea::setEnabled(bool enabled) {
  enabled_ = enabled;
  if (!enabled) stopScrolling();
}

void ScrollArea::setClip(bool clip) {
  clip_ = clip;
  areaChanged();
}

void ScrollArea::touched(const TouchEvent& event) {
  const Touch* touch = event.touch(this);
  if (!touch || !enabled_) return;
  const Point place = touch->position(*this);
  // The first finger keeps the area until it ends; others are ignored meanwhile.
  if (touch->phase == TouchPhase::began && !finger_) {
    followContent();
    finger_ = touch->id;
    horizontal_.state = vertical_.state = State::resting;  // a finger catches what still moves
  } else if (touch->phase == TouchPhase::moved && finger_ == touch->id) {
    // Both axes use the window's width: at 1080 a drag starts after 10.8, for each axis on its
    // own.
    const double least = DRAG_START * touch->windowWidth;
    drag(horizontal_, place.x, std::abs(touch->place.x - touch->start.x) / least);
    drag(vertical_, place.y, std::abs(touch->place.y - touch->start.y) / least);
  } else if (touch->phase == TouchPhase::ended && finger_ == touch->id) {
    finger_.reset();
    release(horizontal_);
    release(vertical_);
  }
}

// `way`: 1 is far enough for a drag.
void ScrollArea::drag(Axis& axis, double finger, double way) {
  if (!axis.on) return;
  if (axis.state != State::dragged) {
    if (way < 1) return;
    const double limit = axis.limited(axis.position);
    axis.state = State::dragged;
    // Undoes the elasticity for a drag that starts beyond an edge, so the content does not jump.
    // With elasticity 0.5, limit 0 and position -20, from is -40, and the scroll below gives -20
    // again.
    axis.from = elastic_ && elasticity_ > 0 ? limit + (axis.position - limit) / elasticity_ : limit;
    // Counted from here and not from where the touch began, so the way needed to start the drag is
    // not made up in one leap.
    axis.finger = finger;
    // Overwrites the positions of an earlier drag, which would falsify the speed on release.
    axis.trail.fill({FRAME, axis.position});
  }
  const double wanted = axis.from + axis.finger - finger, limit = axis.limited(wanted);
  scroll(axis, limit + (elastic_ ? (wanted - limit) * elasticity_ : 0));
}

void ScrollArea::release(Axis& axis) {
  const bool wasDragged = axis.state == State::dragged;
  axis.state = State::resting;
  // Applies without a drag too: a finger may have caught a throw beyond the edge and left again
  // without moving.
  if (axis.limited(axis.position) != axis.position) return springBack(axis);
  if (!wasDragged) return;
  // The finger may have moved since the last frame.
  double seconds = axis.position == axis.trail[0].position ? 0 : FRAME;
  // Goes back frame by frame until about 0.1 s is covered: 30 units in that time make a speed of
  // 300. A finger that rested that long before leaving finds equal positions and throws nothing.
  std::size_t oldest = 0;
  while (oldest + 1 < axis.trail.size() && !Clock::isDue(seconds, THROW_SECONDS))
    seconds += axis.trail[oldest++].seconds;
  axis.speed = (axis.position - axis.trail[oldest].position) / seconds;
  if (std::abs(axis.speed) >= SLOWEST) axis.state = State::thrown;
}

void ScrollArea::springBack(Axis& axis) {
  axis.state = State::springing;
  axis.from = axis.position;
  axis.elapsed = 0;
}

void ScrollArea::advance(double seconds) {
  followContent();
  advance(horizontal_, seconds);
  advance(vertical_, seconds);
}

void ScrollArea::advance(Axis& axis, double seconds) {
  if (axis.state == State::dragged) {
    std::shift_right(axis.trail.begin(), axis.trail.end(), 1);
    axis.trail[0] = {seconds, axis.position};
  } else if (axis.state == State::thrown) {
    const bool beyond = axis.limited(axis.position) != axis.position;
    const double halfLife = beyond ? EDGE_HALF_LIFE : THROW_HALF_LIFE;
    const double slower = std::exp2(-seconds / halfLife);
    // The exact way under a steadily falling speed, so the length of the frames does not matter.
    // At 1000 units a second, 0.225 s cover about 162 units and leave a speed of 500.
    const double way = axis.speed * halfLife / std::log(2) * (1 - slower);
    axis.speed *= slower;
    const double wanted = axis.position + way, limit = axis.limited(wanted);
    if (limit != wanted && !elastic_) {
      axis.state = State::resting;
      scroll(axis, limit);
      return;
    }
    // When this step crosses the edge, only the part past it is shortened by the elasticity; once
    // beyond, the whole way is.
    scroll(axis, beyond ? axis.position + way * elasticity_ : limit + (wanted - limit) * elasticity_);
    // A throw that was stopped during scroll() stays stopped. Past an edge it ends at a higher
    // speed, and springBack() takes over.
    if (axis.state != State::thrown || std::abs(axis.speed) >= (limit != wanted ? SLOWEST_AT_EDGE : SLOWEST))
      return;
    axis.state = State::resting;
    if (limit != wanted) springBack(axis);
  } else if (axis.state == State::springing) {
    axis.elapsed += seconds;
    // Worked out anew in each frame, so a range that changes meanwhile moves the goal.
    const double limit = axis.limited(axis.from);
    const bool ends = Clock::isDue(axis.elapsed, BACK_SECONDS);
    // Set before the last scroll, so that isScrolling() is already false during it. That scroll
    // goes to the limit itself, free of rounding.
    if (ends) axis.state = State::resting;
    scroll(axis,
           ends ? limit : axis.from + (limit - axis.from) * Ease::cubicOut(axis.elapsed / BACK_SECONDS));
  }
}

// The bounds are the area and not its content, so width(), height() and alignPivot() go by what
// setAreaSize() was given.
Rect ScrollArea::getBounds(const Node* space) const {
  return matrixTo(space).around({0, 0, areaWidth_, areaHeight_});
}

Rect ScrollArea::drawnArea() const {
  return clip_ ? Rect{0, 0, areaWidth_, areaHeight_} : Container::drawnArea();
}

void ScrollArea::draw(Batcher& batcher) const {
  if (!clip_) return Container::draw(batcher);
  // The clip is an upright box on the stage, so a turned area clips to the box around it. The box
  // from before is put back afterwards, or what is drawn next would be clipped too.
  const PixelBox before = batcher.narrow(matrixToStage().around(drawnArea()));
  Container::draw(batcher);
  batcher.setClip(before);
}

Node* ScrollArea::hitTest(Point point) {
  const bool inside = Rect{0, 0, areaWidth_, areaHeight_}.contains(point);
  if (clip_ && !inside) return nullptr;
  Node* hit = Container::hitTest(point);
  // An empty spot inside answers with the area itself, so a drag can start between the items. A
  // disabled area leaves such spots to what lies below.
  return hit || !inside || !enabled_ ? hit : this;
}
