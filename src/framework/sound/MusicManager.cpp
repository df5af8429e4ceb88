/*
 * Plays one track in a loop and changes tracks by fading. requested_ holds what was asked for
 * last, playing_ what was started; a change fades the current playback out, and the end of that
 * fade starts the requested track, so the two don't overlap.
 */
#include "framework/sound/MusicManager.h"

#include "platform/device/Sound.h"
#include "platform/display/Tween.h"

void MusicManager::playLoop(const std::string& track) {
  // Unmuted and yet without a playback: asking for the same track again is then a new try, not a
  // repeat.
  const bool isRefused = !playback_ && !muted_;
  if (track == requested_ && !isRefused) return;
  requested_ = track;
  if (muted_) return;
  playback_ ? fadeAway() : start();
}

void MusicManager::setMuted(bool muted) {
  if (muted == muted_) return;
  muted_ = muted;
  if (muted) {
    if (playback_) fadeAway();
  } else if (!playback_ || playing_ == requested_) {
    // Unmuted during the fade, the same track rises again; for another one, the end of the fade
    // does the start.
    start();
  }
}

void MusicManager::stop() {
  requested_.clear();
  if (playback_) fadeAway();
}

// The requested track rises from silence; one that still plays goes on from where it is.
void MusicManager::start() {
  if (requested_.empty()) return;
  isLeaving_ = false;
  if (!playback_) playback_ = playMusic(requested_, 0);
  if (!playback_) return;
  playing_ = requested_;
  playback_->onEnd.connect(bind(this, &MusicManager::onPlayedOut));
  setVolume(0);
  fade(MAX_VOLUME, nullptr);
}

void MusicManager::fadeAway() {
  isLeaving_ = true;
  fade(0, bind(this, &MusicManager::onFadedAway));
}

void MusicManager::fade(double volume, Callback onEnd) {
  // Drops the running fade with its end callback, so a track that rises again isn't stopped by
  // onFadedAway().
  freeClock().removeTweens(this);
  // The tween keeps this object alive, and with it what the two functions refer to.
  freeClock().add(make<Tween>(shared(this), FADE_DURATION)
                      ->to([this] { return volume_; }, [this](double now) { setVolume(now); }, volume)
                      ->onEnd(std::move(onEnd)));
}

void MusicManager::onFadedAway() {
  if (playback_) std::exchange(playback_, nullptr)->stop();
  if (!muted_) start();
}

void MusicManager::onPlayedOut() {
  playback_ = nullptr;
  // During a fade out the start is left to onFadedAway(), which then has no playback to stop.
  if (!isLeaving_) start();
}

void MusicManager::setVolume(double volume) {
  volume_ = volume;
  if (playback_) playback_->setVolume(volume);
}

void MusicManager::dispose() {
  freeClock().removeTweens(this);
  if (playback_) std::exchange(playback_, nullptr)->stop();
  requested_.clear();
  Object::dispose();
}
