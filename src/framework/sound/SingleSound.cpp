/*
 * Plays the chosen or a random sound, then ignores requests until step() has counted past
 * soundFrameLength_.
 */
#include "framework/sound/SingleSound.h"

#include "app/Application.h"
#include "basics/MathUtils.h"
#include "framework/sound/SoundManager.h"

void SingleSound::playSound(int index) {
  if (!canPlay_) return;
  const int last = static_cast<int>(names_.size()) - 1;
  if (index < 0 || index > last) index = MathUtils::getRandom(0, last);
  app()->snd->playSound(names_.at(index));
  canPlay_ = false;
  frame_ = 0;
}

void SingleSound::step() {
  if (frame_ > soundFrameLength_) return;
  // With a length of 3, the fourth step allows the next sound.
  if (frame_ == soundFrameLength_) canPlay_ = true;
  ++frame_;
}
