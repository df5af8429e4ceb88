/*
 * Plays effects on 32 channels, and one piece of music, through SDL_mixer. Small files are decoded
 * ahead by background jobs and shared by path; other effects are decoded when first played. poll()
 * finds what has ended, frees its place and emits onEnd, whereas a sound ended by stop() just
 * gives up its place.
 */
#include "platform/device/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <filesystem>

#include "platform/data/Log.h"
#include "platform/data/Storage.h"
#include "platform/device/Program.h"
#include "platform/device/Workers.h"

namespace {
constexpr int RATE = 48000, STEREO = 2, BUFFER = 1024;  // samples
constexpr std::uintmax_t LARGEST_EFFECT = 400'000;      // bytes of a file; what is larger is music
constexpr double BURST = 60;  // milliseconds; copies of a sound that start within them would only add up

// Rounds to the nearest step of the mixer's 0 to 128: 0.7 gives 89.6, plus 0.5 is 90.1, cut to 90.
int mixed(double volume) { return static_cast<int>(std::clamp(volume, 0.0, 1.0) * MIX_MAX_VOLUME + 0.5); }
}  // namespace

// One effect on one channel. Sharing the decoded sound keeps its memory alive while the channel
// plays it.
class Mixer::Channel : public Playback {
 public:
  Channel(int number, Sound sound, bool isHeard)
      : number_(number), sound_(std::move(sound)), isHeard_(isHeard) {}
  bool start(double volume) {
    // A channel keeps the volume of the sound before, so this comes before playing.
    setVolume(volume);
    return Mix_PlayChannel(number_, sound_.get(), 0) >= 0;
  }
  bool isStopped() const { return !sound_; }
  bool isPlaying() const { return Mix_Playing(number_); }
  double volume() const override { return volume_; }
  void setVolume(double volume) override {
    volume_ = volume;
    // An unheard copy runs at 0, yet volume() still tells what was asked for.
    if (sound_) Mix_Volume(number_, isHeard_ ? mixed(volume) : 0);
  }
  void stop() override {
    if (sound_) Mix_HaltChannel(number_);
    sound_ = nullptr;
  }

 private:
  int number_;
  Sound sound_;  // none once it was stopped: the channel may be another's by now
  bool isHeard_;
  double volume_ = 0;
};

// Owns its track: stop() frees it, and a second call finds none.
class Mixer::Music : public Playback {
 public:
  explicit Music(Mix_Music* track) : track_(track) {}
  ~Music() override { stop(); }
  bool start(double volume) {
    setVolume(volume);
    // Here 0 means success, while Mix_PlayChannel returns the channel's number, or -1.
    return Mix_PlayMusic(track_, 1) == 0;
  }
  bool isStopped() const { return !track_; }
  bool isPlaying() const { return Mix_PlayingMusic(); }
  double volume() const override { return volume_; }
  void setVolume(double volume) override {
    volume_ = volume;
    if (track_) Mix_VolumeMusic(mixed(volume));
  }
  void stop() override {
    if (track_) Mix_FreeMusic(track_);  // halts it too
    track_ = nullptr;
  }

 private:
  Mix_Music* track_;
  double volume_ = 0;
};

std::unique_ptr<Mixer> Mixer::open() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return nullptr;
  if (Mix_OpenAudio(RATE, AUDIO_S16SYS, STEREO, BUFFER) != 0) {
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return nullptr;
  }
  Mix_AllocateChannels(CHANNELS);
  std::unique_ptr<Mixer> mixer(new Mixer);
  mixer->decodeAhead();
  return mixer;
}

// Stops everything while the mixer is still open, because chunks and music must be freed before
// Mix_CloseAudio(). Handles held elsewhere then have nothing left to act on.
Mixer::~Mixer() {
  for (const auto& channel : channels_)
    if (channel) channel->stop();
  if (music_) music_->stop();
  effects_.clear();
  Mix_CloseAudio();
  Mix_Quit();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// The lock lets one file load at a time, shared with playMusic(). A file that can't be read gives
// an empty Sound, and as shared_ptr calls its deleter for null too, that checks.
Mixer::Sound Mixer::decode(const std::string& path) {
  const std::lock_guard lock(decoding_);
  Sound sound(Mix_LoadWAV((installed::folder() + "/" + path).c_str()), [](Mix_Chunk* chunk) {
    if (chunk) Mix_FreeChunk(chunk);
  });
  if (!sound) logLine("Can't play '" + path + "'");
  return sound;
}

void Mixer::decodeAhead() {
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(installed::folder() + "/assets/sounds", none)) {
    // A size that can't be read comes back as the largest number, so that file is skipped as well.
    if (file.file_size(none) > LARGEST_EFFECT) continue;
    inBackground([this, path = "assets/sounds/" + file.path().filename().string()] {
      // The capture decodes on the worker; effects_ itself is changed in a turn, so it needs no
      // lock. try_emplace keeps a sound that playEffect() has decoded meanwhile.
      program().queueTurn([this, path, sound = decode(path)] { effects_.try_emplace(path, sound); });
    });
  }
}

Ref<Playback> Mixer::playEffect(const std::string& asset, double volume) {
  const std::string path = find(asset);
  // A place whose sound has run out is free only after the next poll(). With all 32 taken the
  // effect is dropped.
  const auto place =
      std::ranges::find_if(channels_, [](const auto& channel) { return !channel || channel->isStopped(); });
  if (path.empty() || place == channels_.end()) return nullptr;
  // An empty result is kept too, so a broken file is tried once and not at each play.
  if (!effects_.contains(path)) effects_[path] = decode(path);
  const Sound& sound = effects_[path];
  if (!sound) return nullptr;
  const double now = program().ticks();
  const auto lastHeard = lastHeard_.find(path);
  // After a copy heard at 0 ms, those at 20 and 50 ms play silently and leave the mark alone; one
  // at 60 ms is heard again.
  const bool isHeard = lastHeard == lastHeard_.end() || now - lastHeard->second >= BURST;
  const auto channel = make<Channel>(static_cast<int>(place - channels_.begin()), sound, isHeard);
  if (!channel->start(volume)) return nullptr;
  if (isHeard) lastHeard_[path] = now;
  return *place = channel;
}

Ref<Playback> Mixer::playMusic(const std::string& asset, double volume) {
  const std::string path = find(asset);
  if (path.empty()) return nullptr;
  // Only an asset that was found ends the present music, and does so without onEnd.
  if (music_) music_->stop();
  const std::lock_guard lock(decoding_);
  Mix_Music* track = Mix_LoadMUS((installed::folder() + "/" + path).c_str());
  music_ = track ? make<Music>(track) : nullptr;
  if (music_ && !music_->start(volume)) music_ = nullptr;
  return music_;
}

void Mixer::poll() {
  const auto release = [](auto& place) {
    if (!place || (!place->isStopped() && place->isPlaying())) return;
    // The place is emptied before onEnd, so that a listener can start the next sound in it at
    // once.
    const auto ended = std::exchange(place, nullptr);
    if (ended->isStopped()) return;
    ended->stop();  // whoever still holds it must not reach what plays there next
    ended->onEnd.emit();
  };
  std::ranges::for_each(channels_, release);
  release(music_);
}
