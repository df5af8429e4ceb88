/*
 * Splits the landing in two: the burst is shown on arrival, and the base class's landing is held
 * back for 0.45 seconds until takeStone(). The handler's counter, raised in init(), covers flight
 * and burst together.
 */
#include "actions/tools/EffectFlyingParticleColorPistol.h"

#include "actions/BaseAction.h"
#include "actions/effects/AnimationHelper.h"
#include "actions/effects/StonesAnimator.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/TileFactory.h"

namespace {
constexpr double SPEED = 1000;       // design units a second
constexpr double BURST_TIME = 0.45;  // seconds
}  // namespace

void EffectFlyingParticleColorPistol::init() {
  ++BaseAction::handler()._colorRemovedStones;
  EffectFlyingParticle::init();
}

double EffectFlyingParticleColorPistol::flyTime(int distance) const { return distance / adaptSize(SPEED); }

void EffectFlyingParticleColorPistol::land() {
  loc()->tilesAnim->animateTileAfterRefarbColor(sweep_->killCoords[tileIndex_]);
  // A type without a bullet animation gives "none" and bursts without a movie.
  if (const auto movie = TileFactory::getAnimColorBulletByType(partType_); movie != "none")
    AnimationHelper::play(movie, _endPoint);
  // Not one of the recorded calls: those end with the picture.
  BaseAction::levelClock().call(BURST_TIME, bind(this, &EffectFlyingParticleColorPistol::takeStone));
}

void EffectFlyingParticleColorPistol::takeStone() {
  ActionHandlerNew& handler = BaseAction::handler();
  --handler._colorRemovedStones;
  EffectFlyingParticle::land();
  // With three shots under way the count goes 3, 2, 1, 0, and only the last one reports, after its
  // own stone has been dealt with.
  if (handler._colorRemovedStones <= 0) handler.allColorsAreRemoved.dispatch();
}
