/*
 * Fires the cross once LineBombAction::run() has used up the booster: sound, flashes, burst and
 * rays all begin in the same call.
 */
#include "actions/boosters/CrossBombAction.h"

#include "actions/boosters/DirectArrowAction.h"
#include "actions/effects/EffectBasicBombExplosion.h"
#include "actions/effects/EffectRayExposion.h"
#include "basics/SimpleCache.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"

void CrossBombAction::sendRays() {
  using Ray = DirectArrowAction;
  loc()->boosterCross->playSound();
  EffectRayExposion::horizontal(cell_, false);
  EffectRayExposion::vertical(cell_, false);
  loc()->_crossBombExplosion->get()->startAt(cell_);
  // Four separate actions, so the arms advance side by side; none of them visits the centre.
  Ray::send(cell_, {Ray::DIR_RIGHT, Ray::DIR_LEFT, Ray::DIR_DOWN, Ray::DIR_UP});
}
