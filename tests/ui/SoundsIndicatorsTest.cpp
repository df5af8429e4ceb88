/*
 * Taps the switches for music and sound and checks that each tap reaches the manager, the saved
 * data and the event. The steps build on each other: the music muted by the first tap is what the
 * last taps start from.
 */
#include "ui/buttons/SoundsIndicators.h"

#include "framework/sound/MusicManager.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/AppData.h"
#include "support/GameTest.h"
#include "ui/buttons/MediaButton.h"

namespace {

class SoundsIndicatorsTest : public GameTest {};

TEST_F(SoundsIndicatorsTest, SwitchesAreSavedAndReplaced) {
  const auto app = Application::instance();
  const auto panel = put(make<Container>());
  const auto switches = make<SoundsIndicators>(panel, Point{200, 300}, Point{500, 300});
  int soundChanges = 0, musicChanges = 0;
  switches->soundChangedEvent.addListener([&soundChanges] { ++soundChanges; });
  switches->musicChangedEvent.addListener([&musicChanges] { ++musicChanges; });

  driver.tap(*switches->musicBtn);
  EXPECT_TRUE(app->mus->muted() && app->data->musMuted());
  for (const bool muted : {true, false}) {
    // Held weakly, so the test does not keep the old button alive. The tap must put a new one in
    // its place, with the panel still at two children.
    const WeakRef<MediaButton> old = switches->soundBtn;
    driver.tap(*switches->soundBtn);
    EXPECT_EQ(app->snd->muted(), muted);
    EXPECT_EQ(app->data->sndMuted(), muted);
    EXPECT_TRUE(old.expired());
    EXPECT_EQ(panel->childCount(), 2);
  }
  EXPECT_EQ(soundChanges, 2);
  EXPECT_EQ(musicChanges, 1);

  switches->enabledButtons(false);
  // A disabled switch must ignore the tap, so the music stays muted.
  driver.tap(*switches->musicBtn);
  EXPECT_TRUE(app->mus->muted());
  switches->enabledButtons(true);
  driver.tap(*switches->musicBtn);
  EXPECT_FALSE(app->mus->muted());
}

}  // namespace
