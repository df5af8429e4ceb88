/*
 * Plays generated WAV files through the mixer on SDL's dummy driver, so no sound hardware is
 * needed. Starting a sound gives a playback handle, and its end is reported while the program
 * makes passes. The tests check that an old handle cannot touch a newer sound, that stopping frees
 * a channel silently, and how copies of a sound add up.
 */
#include "platform/device/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <chrono>
#include <numeric>
#include <thread>

#include "platform/data/Storage.h"
#include "platform/device/Program.h"
#include "platform/device/Workers.h"
#include "support/TempFolder.h"

namespace {

// A WAV whose samples are all the same, 48 kHz stereo.
Bytes wave(double seconds, std::int16_t sample = 0) {
  // A frame is two channels of two bytes: half a second is 24000 frames or 96000 bytes.
  const auto size = static_cast<std::uint32_t>(48000 * seconds) * 4;
  Bytes bytes;
  const auto text = [&](std::string_view part) { bytes.insert(bytes.end(), part.begin(), part.end()); };
  const auto number = [&](std::uint32_t value, int length) {
    // WAV numbers are stored low byte first, so 48000, which is 0xBB80, starts with 80 BB.
    for (int i = 0; i < length; ++i) bytes.push_back(static_cast<std::uint8_t>(value >> 8 * i));
  };
  // The 36 counts the header bytes that follow this size field. The comma operator runs the calls
  // from left to right, which keeps the fields in order.
  text("RIFF"), number(36 + size, 4), text("WAVEfmt "), number(16, 4), number(1, 2), number(2, 2);
  number(48000, 4), number(48000 * 4, 4), number(4, 2), number(16, 2), text("data"), number(size, 4);
  for (std::uint32_t i = 0; i < size; i += 2) number(static_cast<std::uint16_t>(sample), 2);
  return bytes;
}

class MixerTest : public testing::Test {
 protected:
  MixerTest() {
    // Must come before the mixer opens; the override priority also beats a driver chosen in the
    // environment.
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    installed::setFolder(folder.path());
    std::filesystem::create_directories(folder.path() + "/assets/sounds");
    const auto files = realFileSystem();
    files->write(folder.path() + "/assets/sounds/short.wav", wave(0.05));
    files->write(folder.path() + "/assets/sounds/long.wav", wave(0.5));
    files->write(folder.path() + "/assets/sounds/loud.wav", wave(0.1, 1000));
    program.setSoundDevice(Mixer::open());
  }
  ~MixerTest() override {
    while (!program.workers().isIdle()) std::this_thread::yield();  // they decode from this folder
    installed::setFolder(before);
  }

  // Taken by reference because a listener changes the caller's variable during the passes.
  bool until(const bool& isDone) {
    for (int i = 0; i < 2000 && !isDone; ++i) {
      program.pass(0.001);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return isDone;
  }

  const std::string before = installed::folder();
  TempFolder folder;
  Program program;
};

}  // namespace

// Channels and the one track of music are used again and again.
TEST_F(MixerTest, ASoundThatHasEndedDoesNotReachTheNextOne) {
  ASSERT_TRUE(program.soundDevice());
  for (const auto play : {&playEffect, &playMusic}) {
    bool hasEnded = false, hasNextEnded = false;
    const auto first = play("short", 1);
    ASSERT_TRUE(first);
    first->onEnd.connect([&] { hasEnded = true; });
    ASSERT_TRUE(until(hasEnded));

    const auto next = play("long", 1);
    next->onEnd.connect([&] { hasNextEnded = true; });
    // The old handle may share its channel with the new sound, which must play on to its own end.
    first->setVolume(0);
    first->stop();
    program.pass(0.001);
    EXPECT_FALSE(hasNextEnded);
    EXPECT_TRUE(until(hasNextEnded));
  }
}

TEST_F(MixerTest, AStoppedSoundMakesRoomAndTellsNothing) {
  std::vector<Ref<Playback>> all;
  // Ends when no channel is free and playEffect returns null, here at the 33rd call.
  while (const auto playback = playEffect("long", 1)) {
    playback->onEnd.connect([] { ADD_FAILURE() << "was stopped"; });
    all.push_back(playback);
  }
  EXPECT_EQ(all.size(), 32u);
  for (const auto& playback : all) playback->stop();
  EXPECT_TRUE(playEffect("short", 1));
  program.pass(0.001);
}

TEST_F(MixerTest, CopiesOfASoundAddUpOnlyWhenTheyStartApart) {
  const auto loudness = [&](int starts, int millisecondsApart) {
    int sum = 0;  // of all that is heard
    Mix_SetPostMix(
        [](void* sum, Uint8* stream, int length) {
          const auto* samples = reinterpret_cast<const std::int16_t*>(stream);
          *static_cast<int*>(sum) += std::accumulate(samples, samples + length / 2, 0);
        },
        &sum);
    int ended = 0;
    bool haveEnded = false;
    for (int i = 0; i < starts; ++i) {
      const auto playback = playEffect("loud", 1);
      playback->setVolume(1);
      playback->onEnd.connect([&] { haveEnded = ++ended == starts; });
      // The sound lasts 100 ms, so 300 ms apart the copies do not overlap.
      std::this_thread::sleep_for(std::chrono::milliseconds(millisecondsApart));
    }
    EXPECT_TRUE(until(haveEnded));
    // The hook holds a pointer to the local sum, so it must go before the return.
    Mix_SetPostMix(nullptr, nullptr);
    return sum;
  };
  const int one = loudness(1, 300);
  EXPECT_GT(one, 0);
  EXPECT_EQ(loudness(4, 0), one);
  EXPECT_EQ(loudness(3, 300), 3 * one);
}
