#pragma once
#include <string>

#include "platform/base/Callback.h"

class Playback;

// One track in the background, over and over. Whatever was asked for last plays once the fades are
// over. dispose() ends the music.
class MusicManager : public Object {
 public:
  static constexpr double MAX_VOLUME = 0.5;
  static constexpr double FADE_DURATION = 1;  // seconds

  void playLoop(const std::string& track);
  void stop();
  void fadeIn() { setVolume(MAX_VOLUME); }
  void fadeOut() { setVolume(0.4); }
  bool muted() const { return muted_; }
  void setMuted(bool muted);
  double volume() const { return volume_; }
  void setVolume(double volume);
  bool isPlaying() const { return playback_ != nullptr; }
  void dispose() override;

 private:
  void start();
  void fadeAway();
  void fade(double volume, Callback onEnd);
  void onFadedAway();
  void onPlayedOut();

  std::string requested_, playing_;
  Ref<Playback> playback_;
  double volume_ = MAX_VOLUME;
  bool muted_ = false;
  bool isLeaving_ = false;  // the playback fades away
};
