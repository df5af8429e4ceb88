/*
 * Flies a node over a middle point to its end and leaves a trail of sparks. The content must exist
 * before fly(), which starts the tween and sets the flag that step() needs for the trail. Arrival
 * tells the listeners and destroys the effect.
 */
#include "actions/flights/EffectBaseToTaskFly.h"

#include <cmath>

#include "actions/effects/EffectParticleOne.h"
#include "basics/MathUtils.h"
#include "platform/display/Tween.h"

namespace {

constexpr int LEAST_BEND = 10, MOST_BEND = 35;  // percent of the distance
constexpr int TRAIL_FRAMES = 3;

double distance(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

}  // namespace

Point EffectBaseToTaskFly::getMidPoint() const {
  // A distance of 400 and a draw of 20 give 80, to the left or right; y is not bent.
  const double bend = distance(_startPos, _endPoint) * MathUtils::getRandom(LEAST_BEND, MOST_BEND) / 100;
  return {(_startPos.x + _endPoint.x) / 2 + (MathUtils::getRandom(0, 1) == 0 ? bend : -bend),
          (_startPos.y + _endPoint.y) / 2};
}

double EffectBaseToTaskFly::flightTime(Point middle, double speed) const {
  // Measures the two straight legs, not the curve: 300 and 200 at an adapted speed of 1000 take
  // 0.5 s.
  return (distance(_startPos, middle) + distance(middle, _endPoint)) / adaptSize(speed);
}

void EffectBaseToTaskFly::fly(Point middle, double seconds, double curviness, Easing easing) {
  isFlying_ = true;
  mainClock().add(make<Tween>(content, seconds, easing)
                      ->along(middle, _endPoint, curviness)
                      ->onEnd(bind(this, &EffectBaseToTaskFly::onFlyEnd)));
}

void EffectBaseToTaskFly::step() {
  // The counter rises only in flight: its values 0, 3 and 6 leave a spark.
  if (isFlying_ && counter_++ % TRAIL_FRAMES == 0) activateParticle();
}

void EffectBaseToTaskFly::activateParticle() {
  make<EffectParticleOne>(int(content->x()), int(content->y()), trailType_)->start();
}

void EffectBaseToTaskFly::onFlyEnd() {
  isFlying_ = false;
  // Listeners have to be told before destroy(), which also destroys the event.
  removeEvent.dispatch();
  destroy();
}

void EffectBaseToTaskFly::destroy() {
  isFlying_ = false;
  // A flight that is broken off must not call onFlyEnd() later.
  mainClock().removeTweens(content);
  removeEvent.destroy();
  View::destroy();
}
