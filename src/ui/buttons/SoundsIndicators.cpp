/*
 * Keeps two switches in step with the mute flags of the sound and music managers. A tap flips the
 * manager's flag, copies it to the app data, builds the button anew from that flag, tells the
 * listeners and then writes the data. The events also go out from build(), so listeners added
 * before it hear of the first state too.
 */
#include "ui/buttons/SoundsIndicators.h"

#include "app/Application.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/AppData.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/MediaButton.h"

namespace {
constexpr Colour PLATE = 0xF5CE91;
}

void SoundsIndicators::build() {
  createSoundButton();
  createMusicButton();
}

void SoundsIndicators::replace(Ref<MediaButton>& button, const char* icon, Point place, Callback onTouched,
                               bool muted) {
  if (button) button->destroy();
  button =
      ButtonUtil::createMediaButton(ButtonUtil::BTN_TONE_GREEN, icon, place, std::move(onTouched), PLATE);
  if (muted) button->setStateEnabled(false);
  parent_->addChild(button);
}

void SoundsIndicators::createSoundButton() {
  replace(soundBtn, ButtonUtil::ICON_TONE_SOUND, soundPoint_, bind(this, &SoundsIndicators::onSoundTouched),
          app()->snd->muted());
  soundChangedEvent.dispatch();
}

void SoundsIndicators::createMusicButton() {
  replace(musicBtn, ButtonUtil::ICON_TONE_MUSIC, musicPoint_, bind(this, &SoundsIndicators::onMusicTouched),
          app()->mus->muted());
  musicChangedEvent.dispatch();
}

void SoundsIndicators::onSoundTouched() {
  const auto sounds = app()->snd;
  // The click is played before the flip, so the old mute state applies to it.
  sounds->playSound(SoundManager::SND_CLICK);
  sounds->setMuted(!sounds->muted());
  appData()->setSndMuted(sounds->muted());
  createSoundButton();
  appData()->write();
}

void SoundsIndicators::onMusicTouched() {
  const auto music = app()->mus;
  app()->snd->playSound(SoundManager::SND_CLICK);
  music->setMuted(!music->muted());
  appData()->setMusMuted(music->muted());
  createMusicButton();
  appData()->write();
}

void SoundsIndicators::enabledButtons(bool val) {
  // Both buttons must exist by now, so build() has to come first.
  soundBtn->setIsEnabled(val);
  musicBtn->setIsEnabled(val);
}
