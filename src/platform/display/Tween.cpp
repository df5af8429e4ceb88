/*
 * Leads properties of a node, or values behind a getter and a setter, to their goals in a given
 * time. advanceTime() adds up the seconds; after the delay begin() reads the starting values,
 * place() sets eased ones, and at the end placeAtEnd() and end() finish and hand over to the next
 * tween. Setters and callbacks may cancel the tween in the middle of a frame, so its state and
 * clock are checked again after them. kept_ holds the target in slot 0 and the targets of onEnd_
 * and onUpdate_ in 1 and 2.
 */
#include "platform/display/Tween.h"

#include <algorithm>

namespace {

double read(const Node& node, Prop property) {
  switch (property) {
    case Prop::x:
      return node.x();
    case Prop::y:
      return node.y();
    case Prop::scale:
    case Prop::scaleX:
      return node.scaleX();
    case Prop::scaleY:
      return node.scaleY();
    case Prop::rotation:
      return node.rotation();
    case Prop::skewX:
      return node.skewX();
    case Prop::skewY:
      return node.skewY();
    case Prop::alpha:
      return node.alpha();
    case Prop::width:
      return node.width();
    case Prop::height:
      return node.height();
  }
  return 0;
}

void write(Node& node, Prop property, double value) {
  switch (property) {
    case Prop::x:
      return node.setX(value);
    case Prop::y:
      return node.setY(value);
    case Prop::scale:
    case Prop::scaleX:
      return node.setScaleX(value);
    case Prop::scaleY:
      return node.setScaleY(value);
    case Prop::rotation:
      return node.setRotation(value);
    case Prop::skewX:
      return node.setSkewX(value);
    case Prop::skewY:
      return node.setSkewY(value);
    case Prop::alpha:
      return node.setAlpha(value);
    case Prop::width:
      return node.setWidth(value);
    case Prop::height:
      return node.setHeight(value);
  }
}

// At t = 0.5 the three points weigh 0.25, 0.5 and 0.25; at 0 and 1 the result is exactly `from`
// and `to`.
Point quadratic(Point from, Point control, Point to, double t) {
  const double a = (1 - t) * (1 - t), b = 2 * t * (1 - t), c = t * t;
  return {a * from.x + b * control.x + c * to.x, a * from.y + b * control.y + c * to.y};
}

}  // namespace

void Tween::needNode() {
  // Looked up on first need, so a tween of another kind of object can still work with getters and
  // setters.
  if (!node_) node_ = dynamic_cast<Node*>(kept_[0].get());
  if (!node_) throw Error("Only a display node has the properties that a tween knows by name");
}

Ref<Tween> Tween::to(Prop property, double value) {
  needNode();
  // Two tracks, so that each axis starts from its own value.
  if (property == Prop::scale) to(Prop::scaleY, value), property = Prop::scaleX;
  tracks_.push_back({property, nullptr, nullptr, 0, value});
  return shared(this);
}

Ref<Tween> Tween::to(std::function<double()> get, std::function<void(double)> set, double value) {
  // Prop::x only fills the place: with both functions given, the property is not looked at.
  tracks_.push_back({Prop::x, std::move(get), std::move(set), 0, value});
  return shared(this);
}

Ref<Tween> Tween::along(Point middle, Point end, double curviness) {
  needNode();
  // The start stays empty until begin() reads the node's position.
  path_ = Path{{}, middle, end, curviness};
  return shared(this);
}

Ref<Tween> Tween::delay(double seconds) {
  delay_ = seconds;
  return shared(this);
}

Ref<Tween> Tween::onEnd(Callback callback) {
  onEnd_ = std::move(callback);
  kept_[1] = onEnd_.target();
  return shared(this);
}

Ref<Tween> Tween::onUpdate(Callback callback) {
  onUpdate_ = std::move(callback);
  kept_[2] = onUpdate_.target();
  return shared(this);
}

Ref<Tween> Tween::then(Ref<Tween> next) {
  next_ = std::move(next);
  return shared(this);
}

void Tween::cancel() {
  leaveClock();
  over_ = true;
  // A setter or onUpdate_ may be the caller, and clearing would destroy it while it runs.
  // advanceTime() releases in that case.
  if (!advancing_) release();
}

void Tween::release() {
  tracks_.clear();
  onEnd_ = onUpdate_ = nullptr;
  next_ = nullptr;
  kept_ = {};
}

// Takes or drops the strong references for this tween and those chained behind it. The target is
// locked anew; if it has gone, slot 0 stays empty and the next advanceTime() leaves the clock.
void Tween::keep(bool alive) {
  if (alive && !over_)
    kept_ = {target_.lock(), onEnd_.target(), onUpdate_.target()};
  else
    kept_ = {};
  if (next_) next_->keep(alive);
}

void Tween::advanceTime(double seconds) {
  if (over_ || (hasTarget_ && !kept_[0])) return leaveClock();
  elapsed_ += seconds;
  if (!Clock::isDue(elapsed_, delay_)) return;

  const auto kept = kept_;  // what is set may take this tween off its clock
  Clock* const own = clock();
  const bool ends = Clock::isDue(elapsed_, delay_ + seconds_);
  advancing_ = true;
  try {
    if (!moving_) begin();
    // With a delay of 1 and a length of 2, 2 elapsed seconds give progress 0.5. The max holds it
    // at 0 should elapsed_ be slightly below the delay.
    ends ? placeAtEnd() : place(easing_(std::max(0.0, (elapsed_ - delay_) / seconds_)));
    // What was just set may have stopped this tween.
    if (!over_ && clock() == own && onUpdate_) onUpdate_();
  } catch (...) {
    // The same error must not come in every frame, but what waits for the end must not wait for ever.
    reportError(std::current_exception());
    // Later frames then set nothing but still count the time, so end() is reached.
    tracks_.clear();
    path_.reset();
    onUpdate_ = nullptr;
  }
  advancing_ = false;
  // Does what cancel() put off. A tween that left its clock or changed it during the frame is not
  // ended here.
  if (over_)
    release();
  else if (ends && clock() == own)
    end();
}

void Tween::begin() {
  // Set before the getters run, so an error in one of them does not bring begin() back in the next
  // frame.
  moving_ = true;
  for (Track& track : tracks_) track.from = track.get ? track.get() : read(*node_, track.property);
  if (path_) path_->start = {node_->x(), node_->y()};
}

void Tween::place(double progress) {
  for (const Track& track : tracks_) {
    const double value = track.from + (track.to - track.from) * progress;
    track.set ? track.set(value) : write(*node_, track.property, value);
  }
  if (!path_) return;
  const auto [start, middle, end, curviness] = *path_;
  // The two control points lie opposite each other around the middle, so the curve passes it
  // without a corner. With curviness 1, x from 0 to 100 and the middle at 50, the swing is 25 and
  // the controls are at 25 and 75. At 0 both halves are straight.
  const double k = curviness / 4;
  const Point swing{k * (end.x - start.x), k * (end.y - start.y)};
  const Point place =
      progress < 0.5 ? quadratic(start, {middle.x - swing.x, middle.y - swing.y}, middle, 2 * progress)
                     : quadratic(middle, {middle.x + swing.x, middle.y + swing.y}, end, 2 * progress - 1);
  node_->setPosition(place.x, place.y);
}

// The exact values, whatever the easing gives.
void Tween::placeAtEnd() {
  for (const Track& track : tracks_)
    track.set ? track.set(track.to) : write(*node_, track.property, track.to);
  if (path_) node_->setPosition(path_->end.x, path_->end.y);
}

void Tween::end() {
  // Clock, next tween and callback are taken first, because cancel() leaves the clock and clears
  // the rest. The next tween joins the clock before the callback runs.
  Clock* const own = clock();
  const Ref<Tween> next = std::exchange(next_, nullptr);
  const Callback ended = onEnd_;
  cancel();
  if (own && next) own->add(next);
  if (ended) ended();
}
