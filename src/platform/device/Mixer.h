#pragma once
#include <array>
#include <map>
#include <mutex>

#include "platform/device/SoundDevice.h"

// Plays through the system's sound device.
class Mixer : public SoundDevice {
 public:
  // None where there is no device.
  static std::unique_ptr<Mixer> open();
  ~Mixer() override;

  Ref<Playback> playEffect(const std::string& asset, double volume) override;
  Ref<Playback> playMusic(const std::string& asset, double volume) override;
  void poll() override;

 private:
  static constexpr int CHANNELS = 32;
  class Channel;
  class Music;
  using Sound = std::shared_ptr<struct Mix_Chunk>;

  Mixer() = default;
  Sound decode(const std::string& path);  // from any thread
  void decodeAhead();

  std::mutex decoding_;
  std::map<std::string, Sound> effects_;     // by path
  std::map<std::string, double> lastHeard_;  // by path: when it was last heard to start
  std::array<Ref<Channel>, CHANNELS> channels_;
  Ref<Music> music_;
};
