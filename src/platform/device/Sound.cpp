/*
 * Hands sounds to the program's device, gives null when there is none, and finds the installed
 * file of an asset.
 */
#include "platform/device/Sound.h"

#include <set>

#include "platform/data/Log.h"
#include "platform/data/Storage.h"
#include "platform/device/Program.h"
#include "platform/device/SoundDevice.h"

Ref<Playback> playEffect(const std::string& asset, double volume) {
  SoundDevice* device = program().soundDevice();
  return device ? device->playEffect(asset, volume) : nullptr;
}

Ref<Playback> playMusic(const std::string& asset, double volume) {
  SoundDevice* device = program().soundDevice();
  return device ? device->playMusic(asset, volume) : nullptr;
}

std::string SoundDevice::find(const std::string& asset) {
  // The order decides: with both files installed, the .ogg is taken.
  for (const char* kind : {".ogg", ".wav"})
    if (const std::string path = "assets/sounds/" + asset + kind; installed::exists(path)) return path;
  static std::set<std::string> missing;
  // insert reports true only for a name not yet in the set, which keeps repeats out of the log.
  if (missing.insert(asset).second) logLine("No sound '" + asset + "'");
  return "";
}
