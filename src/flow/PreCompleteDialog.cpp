/*
 * Drives one band effect from start to end: init starts it, step advances it, the end of its first
 * phase begins a wait of HOLD_TIME, close then starts the end animation, and the effect's onHided
 * removes the dialog.
 */
#include "flow/PreCompleteDialog.h"

#include "app/Application.h"
#include "flow/bands/EffectPreComplete.h"
#include "framework/sound/SoundManager.h"
#include "play/GameLocation.h"

namespace {

constexpr double HOLD_TIME = 1;

}  // namespace

void PreCompleteDialog::build() {
  Dialog::build();
  app()->snd->playSound(SoundManager::SND_PreComplete);
  effect_ = make<EffectPreComplete>(content);
  effect_->onCompleteFirstPhase.addListener(bind(this, &PreCompleteDialog::hold));
  effect_->onHided.addListener(bind(this, &PreCompleteDialog::onRemove));
  effect_->init();
}

void PreCompleteDialog::step() { effect_->step(); }

void PreCompleteDialog::hold() {
  addDelayedCall(mainClock(), HOLD_TIME, bind(this, &PreCompleteDialog::close));
}

void PreCompleteDialog::close() { effect_->startEndAnim(); }

void PreCompleteDialog::onRemove() {
  // The level is told before the base class removes the dialog; without a level the dialog just
  // goes.
  if (const auto level = loc()) level->onClosePreCompleteEvent.dispatch();
  Dialog::onRemove();
}

void PreCompleteDialog::destroy() {
  effect_->destroy();
  Dialog::destroy();
}
