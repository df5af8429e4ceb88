/*
 * Lifts a candy, then throws it over an arc into the sock while its shadow takes a lower way on
 * another layer. Lift and scaling run on the level clock; the flight and the shadow share the main
 * clock, the same seconds and the same easing, so that they stay together and arrive together. The
 * shadow is not part of the content, which is why destroy() has to clear it away separately.
 */
#include "actions/flights/EffectFlyingToSock.h"

#include "actions/BaseAction.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SPEED = 800, CURVINESS = 1;
constexpr double LIFTED = 1.3, LIFT_TIME = 0.25, TOP_SCALE = 1.8, LANDED = 0.5;
constexpr double ARC_CELLS = 1.5;
constexpr int SCATTER = 10;            // stage units
constexpr double SHADOW_BELOW = 0.75;  // of the way from the top of the arc down to the sock
}  // namespace

void EffectFlyingToSock::init() {
  const auto picture = ImageUtil::createImage(commonAtlas(), TileFactory::getTextureByType(tileType_));
  picture->alignPivot();
  createContent(layers()->gameMenu, _startPos);
  content->addChild(picture);
  shadow_ = ImageUtil::createSpecImage(loc()->texturesRend.front());
  shadow_->alignPivot();
  createMeshCont(shadow_, layers()->shadLay, _startPos);
  BaseAction::levelClock().add(make<Tween>(content, LIFT_TIME)
                                   ->to(Prop::scale, LIFTED)
                                   ->onEnd(bind(this, &EffectFlyingToSock::takeOff)));
}

// Halfway across, give or take 10 units, and 1.5 cells over the row: with a row at 300 and cells
// of 60 the top is at 300 - 90 = 210.
Point EffectFlyingToSock::getMidPoint() const {
  return {(_startPos.x + _endPoint.x) / 2 + MMath::randomInt(-SCATTER, SCATTER),
          arcRowY_ - ARC_CELLS * config()->blockSize};
}

void EffectFlyingToSock::takeOff() {
  // Each call scatters anew, so candy and shadow must use this one result.
  const Point top = getMidPoint();
  const double seconds = flightTime(top, SPEED), half = seconds / 2;
  BaseAction::levelClock().add(make<Tween>(content, half)->to(Prop::scale, TOP_SCALE));
  BaseAction::levelClock().add(make<Tween>(content, half)->to(Prop::scale, LANDED)->delay(half));
  fly(top, seconds, CURVINESS, Ease::slowMiddle);
  // The shadow's middle point lies three quarters of the way down: with the top at 100 and the
  // sock at 500 it is at 400.
  mainClock().add(make<Tween>(shadow_, seconds, Ease::slowMiddle)
                      ->along({top.x, MMath::lerp(top.y, _endPoint.y, SHADOW_BELOW)}, _endPoint, CURVINESS));
}

void EffectFlyingToSock::destroy() {
  // The field is emptied first, so a repeated call, or one before init(), finds null and skips
  // this. The tweens go before the picture does, or the main clock would go on moving a disposed
  // one.
  if (const auto shadow = std::exchange(shadow_, nullptr)) {
    mainClock().removeTweens(shadow);
    shadow->dispose();
  }
  EffectBaseToTaskFly::destroy();
}
