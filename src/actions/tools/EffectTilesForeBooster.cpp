/*
 * Plays the splash over the stone's cell and, 0.45 seconds later, passes the stone to the
 * listeners of `removeEvent`. The effect destroys itself only after that, since the event belongs
 * to it.
 */
#include "actions/tools/EffectTilesForeBooster.h"

#include "actions/BaseAction.h"
#include "actions/effects/AnimationHelper.h"
#include "play/TileCreator.h"
#include "rules/grid/TileFactory.h"

namespace {
constexpr double SPLASH_TIME = 0.45;  // seconds
}

void EffectTilesForeBooster::init() {
  AnimationHelper::play(TileFactory::getAnimColorIcecreamByType(stone_->type),
                        TileCreator::getInstance().getPosByColRowGlobNum(stone_->coordinats()));
  addDelayedCall(BaseAction::levelClock(), SPLASH_TIME, bind(this, &EffectTilesForeBooster::onSplashed));
}

void EffectTilesForeBooster::onSplashed() {
  removeEvent.dispatch(stone_);
  destroy();
}
