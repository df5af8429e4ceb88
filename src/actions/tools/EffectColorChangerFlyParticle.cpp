/*
 * Each drop raises the handler's count of stones being changed when it sets out and lowers it on
 * landing, where a new action repaints its one stone of the sweep.
 */
#include "actions/tools/EffectColorChangerFlyParticle.h"

#include "actions/flights/AfterFlyRrefarb.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/levels/GamePlayConfig.h"

namespace {
constexpr double SPEED = 1400;  // design units a second
}

void EffectColorChangerFlyParticle::init() {
  ++BaseAction::handler()._colorChangedStones;
  EffectFlyingParticle::init();
  content->childAt(0)->setScale(config()->blockScale);
}

// At a scale of one, 700 units take 700 / 1400 = 0.5 seconds.
double EffectColorChangerFlyParticle::flyTime(int distance) const { return distance / adaptSize(SPEED); }

void EffectColorChangerFlyParticle::land() {
  loc()->repaintSound->playSound();
  --BaseAction::handler()._colorChangedStones;
  BaseAction::addAndStart(make<AfterFlyRrefarb>(*sweep_, tileIndex_));
}
