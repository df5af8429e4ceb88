/*
 * Keeps a list of sounds with the time at which each would end, and makes none of them audible.
 * Playing finds the file, reads its length, adds that to the program's ticks and notes the asset
 * in played. Polling compares the ends with the ticks, drops what is over and emits onEnd.
 */
#include "platform/device/SilentSounds.h"

#include <SDL.h>

#include <algorithm>
#include <cstring>
#include <map>

#include "platform/data/Storage.h"
#include "platform/device/Program.h"

namespace {

constexpr int CHANNELS = 32;

// Copies the bytes because the place needn't be aligned for T. A number that would reach past the
// end reads as 0, which makes the length 0 too.
template <class T>
T numberAt(const Bytes& bytes, std::size_t place) {
  T number = 0;
  if (place + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + place, sizeof number);
  return number;
}

// The first page of an Ogg Vorbis file tells the rate, the last one the number of samples.
double oggLength(const Bytes& bytes) {
  // RATE counts from the start of the file, SAMPLES from the start of its last page. With 88200
  // samples at a rate of 44100 the length is 2000 ms.
  constexpr std::size_t RATE = 40, SAMPLES = 6;
  constexpr std::string_view PAGE = "OggS";
  const auto last = std::ranges::find_end(bytes, PAGE).begin();
  const auto rate = numberAt<std::uint32_t>(bytes, RATE);
  if (last == bytes.end() || rate == 0) return 0;
  return 1000.0 * numberAt<std::uint64_t>(bytes, last - bytes.begin() + SAMPLES) / rate;
}

double wavLength(const Bytes& bytes) {
  SDL_AudioSpec form;
  Uint8* samples = nullptr;
  Uint32 size = 0;
  if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, &form, &samples,
                      &size))
    return 0;
  SDL_FreeWAV(samples);
  // Size divided by the bytes of one second: 16 bits, 2 channels and 44100 Hz make 176400 bytes,
  // or 1000 ms.
  return 1000.0 * size / (SDL_AUDIO_BITSIZE(form.format) / 8 * form.channels * form.freq);
}

}  // namespace

class SilentSounds::Silence : public Playback {
 public:
  Silence(double end, double volume, bool music) : end(end), isMusic(music), volume_(volume) {}
  double volume() const override { return volume_; }
  void setVolume(double volume) override { volume_ = volume; }
  void stop() override { isStopped = true; }
  const double end;  // in program().ticks()
  const bool isMusic;
  bool isStopped = false;

 private:
  double volume_;
};

double SilentSounds::length(const std::string& path) {
  static std::map<std::string, double> lengths;
  const auto [place, isNew] = lengths.try_emplace(installed::folder() + "/" + path);
  // A new entry starts at 0, so a file that can't be read keeps that length and isn't tried again.
  if (isNew)
    if (const auto bytes = installed::read(path))
      place->second = path.ends_with(".wav") ? wavLength(*bytes) : oggLength(*bytes);
  return place->second;
}

Ref<Playback> SilentSounds::playEffect(const std::string& asset, double volume) {
  return play(asset, volume, false);
}
Ref<Playback> SilentSounds::playMusic(const std::string& asset, double volume) {
  return play(asset, volume, true);
}

Ref<Playback> SilentSounds::play(const std::string& asset, double volume, bool music) {
  const std::string path = find(asset);
  if (path.empty()) return nullptr;
  // New music pushes out the old track, which gets no onEnd.
  std::erase_if(running_, [music](const auto& item) { return item->isStopped || (music && item->isMusic); });
  // Only effects count against the channels: the 33rd at once gives null, while music still plays.
  if (!music && std::ranges::count(running_, false, &Silence::isMusic) >= CHANNELS) return nullptr;
  played.push_back(asset);
  running_.push_back(make<Silence>(program().ticks() + length(path), volume, music));
  return running_.back();
}

void SilentSounds::poll() {
  if (running_.empty()) return;
  const double now = program().ticks();
  // Listeners may play new sounds and so change running_; the ended ones are gathered first and
  // told afterwards. They are checked again then, as one listener may stop a sound that is still
  // to be told.
  std::vector<Ref<Silence>> ended;
  std::erase_if(running_, [&](const auto& item) {
    if (!item->isStopped && item->end <= now) ended.push_back(item);
    return item->isStopped || item->end <= now;
  });
  for (const auto& item : ended)
    if (!item->isStopped) item->onEnd.emit();
}
