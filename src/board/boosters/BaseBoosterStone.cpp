/*
 * Hides a new booster, plays its type's appearance and shows it again in onAnimEnd().
 */
#include "board/boosters/BaseBoosterStone.h"

#include "actions/effects/AnimationHelper.h"
#include "rules/grid/TileFactory.h"

void BaseBoosterStone::animateAppearance() {
  if (!isInPlay()) return;
  if (!isNeedAnimAppear) return onAnimEnd();
  stoneMc_->setVisible(false);
  AnimationHelper::play(TileFactory::getTileAppearanceAnimByType(type), getPositionGlobal(),
                        bind(this, &BaseBoosterStone::onAnimEnd));
}

void BaseBoosterStone::onAnimEnd() {
  // The picture may be gone by the time the animation ends.
  if (stoneMc_) stoneMc_->setVisible(true);
}
