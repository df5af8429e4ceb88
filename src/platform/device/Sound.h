#pragma once
#include <string>

#include "platform/base/Signal.h"

// One sound under way.
class Playback : public Object {
 public:
  virtual double volume() const = 0;
  virtual void setVolume(double volume) = 0;  // 0 to 1
  virtual void stop() = 0;
  Signal onEnd;  // in a turn of its own when it has played out, never after stop
};

// Plays "assets/sounds/" + asset from the start, once. None without a device, file or free channel.
Ref<Playback> playEffect(const std::string& asset, double volume = 1);
// Streamed, one track at a time.
Ref<Playback> playMusic(const std::string& asset, double volume = 1);
