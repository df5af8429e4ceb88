/*
 * Flies one picture along a bent path to one target of a sweep. init() shows the picture and
 * delays the start according to the target's direction, setOut() begins growth and flight
 * together, and step() turns the picture along its movement. The end of the flight calls land()
 * and then the clean-up of the base class.
 */
#include "actions/effects/EffectFlyingParticle.h"

#include "actions/flights/AfterFlyAction.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/TileFactory.h"

namespace {
constexpr double FLY_TIME = 0.5;                 // seconds
constexpr double DELAY_PER_DEGREE = 0.001;       // seconds: sparks leave in a turn around their source
constexpr double GROWTH = 2, GROWTH_TIME = 0.1;  // the time is a part of the flight's
constexpr double DETOUR = 0.25;                  // at most this part of the distance
constexpr double CURVINESS = 1.7;
}  // namespace

// The target is read from `sweep` before the pointer is moved into sweep_, because a base is
// initialised before the members. `sweep` must not be null, and at() throws for an index outside
// killCoords.
EffectFlyingParticle::EffectFlyingParticle(Cell from, int type, std::shared_ptr<const ColorKillerData> sweep,
                                           int tileIndex)
    : EffectBaseToTaskFly(TileCreator::getInstance().getPosByColRowGlobNum(from),
                          TileCreator::getInstance().getPosByColRowGlobNum(sweep->killCoords.at(tileIndex)),
                          type),
      partType_(type),
      sweep_(std::move(sweep)),
      tileIndex_(tileIndex),
      last_(_startPos) {}

void EffectFlyingParticle::init() {
  createContent(layers()->effect, _startPos);
  const auto image = ImageUtil::createImage(commonAtlas(), TileFactory::getParticleTexureByType(partType_));
  image->alignPivot();
  content->addChild(image);
  // An angle of 90 waits 0.09 s, so sparks with different directions leave one after another.
  const double angle = MathUtils::getAngle(_startPos.x, _startPos.y, _endPoint.x, _endPoint.y);
  addDelayedCall(BaseAction::levelClock(), angle * DELAY_PER_DEGREE,
                 bind(this, &EffectFlyingParticle::setOut));
}

int EffectFlyingParticle::distance() const {
  return int(MathUtils::getDistance(_startPos.x, _startPos.y, _endPoint.x, _endPoint.y));
}

double EffectFlyingParticle::flyTime(int) const { return FLY_TIME; }

Point EffectFlyingParticle::getMidPoint() const {
  // For a distance of 400 this is 100: the middle is shifted by -100 to 100 on both axes.
  const int aside = int(distance() * DETOUR);
  return {(_startPos.x + _endPoint.x) / 2 + MathUtils::getRandom(-aside, aside),
          (_startPos.y + _endPoint.y) / 2 + MathUtils::getRandom(-aside, aside)};
}

void EffectFlyingParticle::setOut() {
  const double seconds = flyTime(distance());
  BaseAction::levelClock().add(make<Tween>(content, seconds * GROWTH_TIME)->to(Prop::scale, GROWTH));
  fly(getMidPoint(), seconds, CURVINESS, Ease::quadIn);
}

void EffectFlyingParticle::step() {
  if (!isFlying()) return;
  // Two equal points give no direction, so a frame without movement keeps the last rotation.
  if (const Point now{content->x(), content->y()}; now != last_) {
    content->setRotation(MMath::getAngeBTWRad(last_, now) + MMath::degToRad(90));
    last_ = now;
  }
  EffectBaseToTaskFly::step();
}

void EffectFlyingParticle::onFlyEnd() {
  // Landing comes first, since the base method destroys this effect.
  land();
  EffectBaseToTaskFly::onFlyEnd();
}

// The action copies its cell and creation type in its constructor, so it doesn't need the sweep
// afterwards.
void EffectFlyingParticle::land() { BaseAction::addAndStart(make<AfterFlyAction>(*sweep_, tileIndex_)); }
