/*
 * Puts the bottle where the chosen machine movie lets go of it, at the tilt it has there, and
 * flies it to the goal at once, without the swell of its base class.
 */
#include "actions/flights/EffectFlyingSoda.h"

#include "actions/BaseAction.h"
#include "basics/MMath.h"
#include "framework/ImageUtil.h"
#include "platform/display/Tween.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

// Where each movie leaves its bottle, from the machine's corner.
constexpr struct {
  double x, y, degrees;
} OUTLETS[] = {{98, 80, 75}, {150, 27, 97}, {111, 78, 85}, {70, 203, 75}, {236, 152, 105}, {217, 255, 90}};
constexpr double START_SCALE = 1.92, TOP_SCALE = 2;

}  // namespace

// The start handed to the base is the middle of a cell moved back by the tile offset, because
// OUTLETS is measured from the corner.
EffectFlyingSoda::EffectFlyingSoda(Point machine, Point end, int animType)
    : EffectFlyingTile({machine.x - config()->TILE_OFFSET_X, machine.y - config()->TILE_OFFSET_Y}, end,
                       TilesInfo::TILE_ONE),
      animType_(animType) {}

void EffectFlyingSoda::init() {
  show(ImageUtil::createImage(commonAtlas(), TileFactory::getTextureByType(TilesInfo::TILE_SODA_BOTTLE)));
  content->setScale(START_SCALE);
  // Counted from 1, so 3 reads OUTLETS[2]. With another value, such as 0, the bottle stays
  // unturned on the start point.
  if (animType_ >= 1 && animType_ <= std::ssize(OUTLETS)) {
    const auto& [x, y, degrees] = OUTLETS[animType_ - 1];
    content->setPosition(_startPos.x + adaptSize(x), _startPos.y + adaptSize(y));
    content->setRotation(MMath::degToRad(degrees));
  }
  // Half the flight is both the length of the growth and the delay of the shrinking, so the two
  // scale tweens follow each other without overlap.
  const double half = flyToGoal(getMidPoint()) / 2;
  BaseAction::levelClock().add(make<Tween>(content, half)->to(Prop::scale, TOP_SCALE));
  BaseAction::levelClock().add(make<Tween>(content, half)->to(Prop::scale, 1)->delay(half));
}
