/*
 * Builds an icon, swells it and then sends it along a curve to its goal, turning and shrinking it
 * on the way. show() has to come first, since the swell and the flight act on the content that it
 * sets up. Subclasses bring their own picture, and may go straight to flyToGoal() instead of
 * through swellAndFly().
 */
#include "actions/flights/EffectFlyingTile.h"

#include "actions/BaseAction.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "board/ObjectsCreator.h"
#include "platform/display/Tween.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double SPEED = 1200, CURVINESS = 1.7;
constexpr double SWOLLEN = 1.5, SWELL_TIME = 0.1;
constexpr double LANDED = 0.68, SHRINK_START = 0.1;  // a share of the flight

// Upright when it goes straight up.
double leanFrom(Point from, Point to) {
  return MMath::degToRad(MathUtils::getAngle(from.x, from.y, to.x, to.y) - 90);
}

}  // namespace

void EffectFlyingTile::init() {
  show(ObjectsCreator::create(tileType_));
  swellAndFly(0);
}

void EffectFlyingTile::show(const Ref<Node>& picture) {
  createContent(layers()->gameMenu, _startPos);
  content->setTouchable(false);
  picture->alignPivot();
  content->addChild(picture);
}

void EffectFlyingTile::swellAndFly(double delay) {
  BaseAction::levelClock().add(make<Tween>(content, SWELL_TIME)
                                   ->to(Prop::scale, SWOLLEN)
                                   ->delay(delay)
                                   ->onEnd(bind(this, &EffectFlyingTile::takeOff)));
}

// The seconds are returned so that the caller can fit its scale and rotation tweens to the same
// flight.
double EffectFlyingTile::flyToGoal(Point middle) {
  const double seconds = flightTime(middle, SPEED) * GamePlayConfig::TILE_FLY_COEFF;
  fly(middle, seconds, CURVINESS, Ease::quadIn);
  return seconds;
}

void EffectFlyingTile::takeOff() {
  // Drawn once and passed on, since the point is a random one: with a second draw the icon would
  // lean along another curve than the one it flies.
  const Point middle = getMidPoint();
  const double seconds = flyToGoal(middle), half = seconds / 2;
  Clock& clock = BaseAction::levelClock();
  // For a flight of 2 seconds it waits 0.2 and shrinks for 1, so the icon has its landing size at
  // 1.2.
  clock.add(make<Tween>(content, half)->to(Prop::scale, LANDED)->delay(SHRINK_START * seconds));
  clock.add(make<Tween>(content, half)->to(Prop::rotation, leanFrom(_startPos, middle)));
  clock.add(make<Tween>(content, half)->to(Prop::rotation, leanFrom(middle, _endPoint))->delay(half));
}
