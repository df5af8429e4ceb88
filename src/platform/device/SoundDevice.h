#pragma once
#include <memory>
#include <string>

#include "platform/device/Sound.h"

// What the sounds of the running program are played by.
class SoundDevice {
 public:
  virtual ~SoundDevice() = default;
  virtual Ref<Playback> playEffect(const std::string& asset, double volume) = 0;
  virtual Ref<Playback> playMusic(const std::string& asset, double volume) = 0;
  // Once a pass: tells of the sounds that have played out.
  virtual void poll() = 0;

  // Path of an installed sound, Ogg Vorbis or WAV; empty, and logged once, when there is none.
  static std::string find(const std::string& asset);
};
