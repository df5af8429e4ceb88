/*
 * Plays a one-shot pop movie at the start point and holds the inherited swell back by the pop
 * time, so that the flight begins only after it.
 */
#include "actions/flights/EffectBubbleFly.h"

#include "actions/BaseAction.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "rules/levels/TilesInfo.h"

namespace {
constexpr double POP_TIME = 0.5;
}

EffectBubbleFly::EffectBubbleFly(Point start, Point end)
    : EffectFlyingTile(start, end, TilesInfo::TILE_ONE) {}

void EffectBubbleFly::init() {
  const auto movie = ImageUtil::createOnePlayMovie("bubble_dead2", app()->animLib);
  show(movie);
  BaseAction::levelClock().add(movie);
  swellAndFly(POP_TIME);
}
