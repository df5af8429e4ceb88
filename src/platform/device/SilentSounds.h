#pragma once
#include <vector>

#include "platform/device/SoundDevice.h"

// Plays nothing but knows how long each sound lasts, so that ends follow the time of a test.
class SilentSounds : public SoundDevice {
 public:
  Ref<Playback> playEffect(const std::string& asset, double volume) override;
  Ref<Playback> playMusic(const std::string& asset, double volume) override;
  void poll() override;

  std::vector<std::string> played;  // assets, in order

  // Milliseconds; 0 when it can't be told.
  static double length(const std::string& path);

 private:
  class Silence;
  Ref<Playback> play(const std::string& asset, double volume, bool music);
  std::vector<Ref<Silence>> running_;
};
