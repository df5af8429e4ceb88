/*
 * Checks fading, track changes, muting and the limits on effects by playing generated WAV files
 * through a Driver made without drawing. SoundTest writes silent files into a temporary assets
 * folder and points installed at it; MusicTest adds a MusicManager to steer. Tests let time pass
 * with seconds() and read the outcome from music->volume() and driver.playedSounds(), which lists
 * the sounds started so far. The assets folder is a global setting, so TearDown restores the
 * former one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "app/Application.h"
#include "framework/sound/MusicManager.h"
#include "framework/sound/SingleSound.h"
#include "framework/sound/SoundManager.h"
#include "platform/data/Storage.h"
#include "platform/device/Driver.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;

// Silence of that length.
void writeSound(const std::string& path, int seconds) {
  constexpr int rate = 8000;
  std::ofstream file(path, std::ios::binary);
  // Puts the lowest byte first, as WAV files need, whatever the machine's own order: number(16, 4)
  // writes 16, 0, 0, 0. More than 4 bytes would shift beyond the width of the value.
  const auto number = [&file](std::uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(value >> 8 * i));
  };
  // Two bytes a sample on one channel: 5 seconds make 2 * 8000 * 5 = 80000 bytes.
  const int size = 2 * rate * seconds;
  file << "RIFF";
  // The length leaves out the first 8 bytes of the file. "WAVE" takes 4, the format chunk 24 and
  // the data header 8, which makes 36 before the samples.
  number(36 + size, 4);
  file << "WAVEfmt ";
  number(16, 4);
  number(1, 2);  // plain samples
  number(1, 2);  // one channel
  number(rate, 4);
  // Bytes a second, bytes a frame and bits a sample follow; they have to agree with the rate and
  // the size above.
  number(2 * rate, 4);
  number(2, 2);
  number(16, 2);
  file << "data";
  number(size, 4);
  file << std::string(size, '\0');
}

class SoundTest : public testing::Test {
 protected:
  void SetUp() override {
    const std::string sounds = folder.path() + "/assets/sounds/";
    std::filesystem::create_directories(sounds);
    for (const char* asset : {"MenuS", "GamePlayS", "Star1S", "ClickS"})
      writeSound(sounds + asset + ".wav", 5);
    installed::setFolder(folder.path());
  }
  void TearDown() override { installed::setFolder(formerFolder); }
  void seconds(double time) { driver.wait(time); }

  const std::string formerFolder = installed::folder();
  TempFolder folder;
  Driver driver{{.drawing = false}};
};

struct MusicTest : SoundTest {
  void TearDown() override {
    // Ends the music while the assets folder is still in force, before the base class switches it
    // back.
    music->dispose();
    SoundTest::TearDown();
  }
  const Ref<MusicManager> music = make<MusicManager>();
};

TEST_F(MusicTest, ChangesTracksThroughSilence) {
  music->playLoop("MenuS");
  EXPECT_EQ(music->volume(), 0);
  seconds(0.5);
  EXPECT_NEAR(music->volume(), 0.25, 0.03);
  // Asking again for the running track must not start it anew, as the single MenuS in the list
  // below shows.
  music->playLoop("MenuS");
  seconds(1);
  EXPECT_EQ(music->volume(), 0.5);

  music->playLoop("GamePlayS");
  // A fade takes 1 s for the full 0.5, so 0.9 s leave 0.05 and the old track is still the only
  // one. The next 1.2 s finish the fade, start GamePlayS and bring it up to 0.5.
  seconds(0.9);
  EXPECT_NEAR(music->volume(), 0.05, 0.03);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS"));
  seconds(1.2);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS", "GamePlayS"));
  EXPECT_EQ(music->volume(), 0.5);
}

TEST_F(MusicTest, BeginsAnewAtItsEnd) {
  music->playLoop("MenuS");
  // The file lasts 5 s, so this is 0.2 s into the second playback, where the new fade-in has
  // reached about 0.1.
  seconds(5.2);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS", "MenuS"));
  EXPECT_LT(music->volume(), 0.2);
}

TEST_F(MusicTest, ComesBackToWhatWasAskedForLast) {
  music->playLoop("MenuS");
  seconds(1.5);
  music->setMuted(true);
  seconds(0.5);
  music->setMuted(false);  // the same playback goes on, from silence
  EXPECT_EQ(music->volume(), 0);
  seconds(1.2);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS"));

  music->setMuted(true);
  // Longer than the fade of 1 s, so playback has really stopped. A track asked for now is only
  // remembered and starts when the sound returns.
  seconds(1.2);
  EXPECT_FALSE(music->isPlaying());
  music->playLoop("GamePlayS");
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS"));
  music->setMuted(false);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS", "GamePlayS"));
}

TEST_F(MusicTest, ATrackThatEndsWhileItFadesIsNotTakenForPlaying) {
  music->playLoop("MenuS");
  seconds(4.5);
  music->setMuted(true);
  // The file ends at 5 s, in the middle of the fade from 4.5 to 5.5. Going on with that playback
  // would give silence, so MenuS must start a second time.
  seconds(0.7);
  music->setMuted(false);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("MenuS", "MenuS"));
}

TEST_F(SoundTest, AnUnknownEffectIsAnErrorAlsoInSilence) {
  const auto sounds = make<SoundManager>();
  // This name is heard as Star1S, which is why SetUp writes no file for it.
  sounds->playSound("Star3S");
  sounds->setMuted(true);
  try {
    // The name is checked before the muting, so a wrong one shows up even with the sound off.
    sounds->playSound("nope");
    FAIL();
  } catch (const Error& error) {
    EXPECT_STREQ(error.what(), "Sound (nope) not defined");
  }
  // Asked for in silence, this is dropped and not made up for later: the list below holds Star1S
  // alone.
  sounds->playSound("ClickS");
  sounds->setMuted(false);
  EXPECT_THAT(driver.playedSounds(), ElementsAre("Star1S"));
}

TEST_F(SoundTest, SilenceEndsAllThatIsHeard) {
  const auto sounds = make<SoundManager>();
  const auto playAll = [&] {
    const auto before = driver.playedSounds().size();
    // No time passes between the requests, so no sound can end and free its channel; 32 of the 40
    // start.
    for (int i = 0; i < 40; ++i) sounds->playSound(SoundManager::SND_CLICK);
    return driver.playedSounds().size() - before;
  };
  EXPECT_EQ(playAll(), 32) << "one a channel";
  EXPECT_EQ(playAll(), 0);
  // Muting must stop the sounds and free their channels, or the next round would start none.
  sounds->setMuted(true);
  sounds->setMuted(false);
  EXPECT_EQ(playAll(), 32);
}

TEST_F(SoundTest, ManyEventsMakeOneSound) {
  const auto app = Application::instance();
  app->snd = make<SoundManager>();
  const auto throttle = make<SingleSound>(std::vector<std::string>{"ClickS"}, 2);
  std::string heard;
  // After a sound the next two requests are swallowed, one step each: 1 plays, 2 and 3 do not,
  // then 4 and 7 play.
  for (int request = 1; request <= 7; ++request) {
    const auto before = driver.playedSounds().size();
    throttle->playSound();
    if (driver.playedSounds().size() > before) heard += std::to_string(request);
    throttle->step();
  }
  EXPECT_EQ(heard, "147");
}

}  // namespace
