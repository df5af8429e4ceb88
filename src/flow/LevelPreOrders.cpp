/*
 * Runs the start banner through its phases: it appears, holds for four seconds and leaves. Both
 * the effect's onHided and an allowed tap lead to finish, which takes everything down and then
 * tells the owner.
 */
#include "flow/LevelPreOrders.h"

#include "app/AppLayers.h"
#include "app/Application.h"
#include "flow/bands/EffectPreLevel.h"
#include "framework/sound/SoundManager.h"
#include "play/GameLocation.h"
#include "play/LevelShower.h"
#include "rules/player/AppData.h"

namespace {

constexpr double HOLD_TIME = 4;
constexpr double SKIP_DELAY = 2;  // while start boosters are being placed

}  // namespace

void LevelPreOrders::start() {
  app()->snd->playSound(SoundManager::SND_LevelStart_P0);
  effect_ = make<EffectPreLevel>(static_cast<int>(appData()->editingLevelData.elementTasks.size()),
                                 bind(this, &LevelPreOrders::onTap));
  // The listeners are attached before init, so no phase can end unheard.
  effect_->onCompleteFirstPhase.addListener(bind(this, &LevelPreOrders::hold));
  effect_->onHided.addListener(bind(this, &LevelPreOrders::finish));
  appLayers()->dialog->addChild(effect_->content);
  effect_->init();

  const auto opening = loc() ? loc()->levelShower : nullptr;
  // Without a running level opening is null, and the tap is then allowed only after the delay.
  if (opening && opening->isCanSkipPreLevelShow())
    allowSkip();
  else
    addDelayedCall(mainClock(), SKIP_DELAY, bind(this, &LevelPreOrders::allowSkip));
}

void LevelPreOrders::hold() { addDelayedCall(mainClock(), HOLD_TIME, bind(this, &LevelPreOrders::close)); }

void LevelPreOrders::close() {
  app()->snd->playSound(SoundManager::SND_LevelStart_P1);
  effect_->startEndAnim();
}

void LevelPreOrders::onTap() {
  if (isEnabledSkip_) finish();
}

void LevelPreOrders::finish() {
  // destroy clears onFinishEffect, so the callback is copied out first. It is called last, and
  // nothing of this object is used after it.
  const Callback finished = onFinishEffect;
  destroy();
  finished();
}

void LevelPreOrders::destroy() {
  // A pending hold would otherwise call close, which uses effect_ without a check, after the
  // effect is gone.
  removeAllDelayedCalls();
  if (effect_) std::exchange(effect_, nullptr)->destroy();
  onFinishEffect = nullptr;
  Controller::destroy();
}
