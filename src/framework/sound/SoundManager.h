#pragma once
#include <string>
#include <vector>

#include "framework/sound/SoundNames.h"
#include "platform/base/Object.h"

class Playback;

// Plays effects by name. They overlap freely; dispose() ends them all.
class SoundManager : public Object, public SoundNames {
 public:
  static std::string getSound(std::string_view name);  // its asset; an unknown name is an error
  static std::string getMusic(std::string_view name);  // its track, or ""

  void playSound(std::string_view name);
  void stopSound(std::string_view asset);  // the one that started first
  bool muted() const { return muted_; }
  void setMuted(bool muted);
  void dispose() override;

  double volume = 1;  // of effects from now on

 private:
  struct SoundData {
    std::string asset;
    Ref<Playback> playback;
  };
  void stopAll();
  std::vector<SoundData> running_;  // in the order of starting
  bool muted_ = false;
};
