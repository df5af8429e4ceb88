/*
 * Flies a picture from its start to the move counter on a bent path, while it shrinks and turns
 * along the way. init() works out the bend once and uses it for the flight time, the headings and
 * the path, so that all three agree.
 */
#include "flow/moves/EffectBubbleMovesFly.h"

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "rules/levels/TilesInfo.h"

namespace {

constexpr double SPEED = 1200;  // design units a second
constexpr double CURVINESS = 1.7;
constexpr double START_SCALE = 1.4, END_SCALE = 0.68;

double heading(Point from, Point to) {
  return MMath::degToRad(MathUtils::getAngle(from.x, from.y, to.x, to.y) - 90);
}

}  // namespace

EffectBubbleMovesFly::EffectBubbleMovesFly(Point start, Point end)
    : EffectBaseToTaskFly(start, end, TilesInfo::TILE_ONE) {}

// The counter stands at the left edge: a bend that would leave the stage goes the other way.
Point EffectBubbleMovesFly::getMidPoint() const {
  Point middle = EffectBaseToTaskFly::getMidPoint();
  // Mirrors x about the middle of the way: start 900, end 80 and a bend at 40 give 940.
  if (middle.x < _endPoint.x) middle.x = _startPos.x + _endPoint.x - middle.x;
  return middle;
}

void EffectBubbleMovesFly::init() {
  createContent(appLayers()->dialog, _startPos);
  const auto picture = ImageUtil::createOnePlayMovie("iconMoves_goCounter", app()->menuAnimLib);
  content->addChild(picture);
  mainClock().add(picture);
  content->setScale(START_SCALE);

  const Point middle = getMidPoint();
  const double seconds = flightTime(middle, SPEED), half = seconds / 2;
  // A flight of 2 s shrinks the picture from 0.2 s to 1.2 s.
  mainClock().add(make<Tween>(content, half)->to(Prop::scale, END_SCALE)->delay(seconds / 10));
  // The two turns take half the flight each, first towards the bend, then towards the end point.
  mainClock().add(make<Tween>(content, half)
                      ->to(Prop::rotation, heading(_startPos, middle))
                      ->then(make<Tween>(content, half)->to(Prop::rotation, heading(middle, _endPoint))));
  fly(middle, seconds, CURVINESS, Ease::quadIn);
}
