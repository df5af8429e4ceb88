/*
 * Checks when the bands and banners over a board open, hold, react to taps and go away. Time is
 * counted in frames, 60 to the second, which the driver steps one by one, so the moments do not
 * depend on the speed of the machine. Callbacks add to counters, and the tests compare these with
 * the children left on the dialog layer.
 */
#include "app/AppLayers.h"
#include "flow/LevelPreOrders.h"
#include "flow/PreCompleteDialog.h"
#include "flow/bands/EffectPreDefeatScreenLaser.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/Language.h"
#include "support/ArtIn.h"
#include "support/PlayedBoard.h"

namespace {

class BandsTest : public BoardTest {
 protected:
  // Within three frames: every wait may add one.
  void expectAfter(double seconds, const std::function<bool()>& condition) {
    // The condition is tested before each step, so one that already holds gives 0 frames. For
    // 0.266 seconds, 15.96 frames are wanted and 13 to 18 pass. The limit of 600 ends a wait for
    // something that does not come, and the comparison then fails.
    int frames = 0;
    for (; frames < 600 && !condition(); ++frames) driver.step();
    EXPECT_NEAR(frames, seconds * 60, 3);
  }
  static Ref<Container> dialogs() { return PlayedBoard::game()->layers->dialog; }

  Ref<LevelPreOrders> startBanner() {
    const auto banner = make<LevelPreOrders>();
    banner->onFinishEffect = [this] { ++finished; };
    banner->start();
    return banner;
  }
  int finished = 0;
};

TEST_F(BandsTest, ABandOpensHoldsAndLeavesAfterItsOwnersDelay) {
  const auto band = make<EffectPreDefeatScreenLaser>(dialogs());
  int opened = 0, hidden = 0;
  band->onCompleteFirstPhase.addListener([&] { ++opened; });
  // The band does not remove itself: its owner destroys it once it has reported that it is hidden.
  band->onHided.addListener([&] { ++hidden, band->destroy(); });
  band->init();
  expectAfter(0.266, [&] { return opened; });
  EXPECT_FALSE(dialogs()->hitTest({100, DeviceAdapt::adaptSize(360)})) << "moves and goals stay free";
  EXPECT_TRUE(dialogs()->hitTest({100, DeviceAdapt::adaptSize(364)}));
  driver.step(200);
  band->startEndAnim(0.2);
  // The owner's delay of 0.2 seconds is part of this time, which leaves 0.4 for the way out.
  expectAfter(0.6, [&] { return hidden; });
  EXPECT_EQ(opened, 1);
  EXPECT_EQ(dialogs()->childCount(), 0);
}

TEST_F(BandsTest, ABandThatIsDestroyedSaysNothingMoreAndLeavesNothing) {
  const long objects = Driver::livingObjects();
  // Spread from before the first frame to late in the banner's life, since different timers and
  // tweens may be pending at each of them.
  for (const int frames : {0, 10, 30, 250, 262, 280}) {
    const auto banner = startBanner();
    driver.step(frames);
    banner->destroy();
    EXPECT_EQ(dialogs()->childCount(), 0);
  }
  // Gives a forgotten timer time to fire before the counter and the number of living objects are
  // compared.
  driver.step(400);
  EXPECT_EQ(finished, 0);
  EXPECT_EQ(Driver::livingObjects(), objects);
}

TEST_F(BandsTest, TheBannerCountsTheGoalsAndClosesByItself) {
  board.open({.tiles = {"1 2 1", "3 1 4"}, .goals = {{1, 5}, {2, 5}, {3, 5}}});
  const auto banner = startBanner();
  board.strip("banner-opening", 12, 5);
  EXPECT_THAT(artIn(dialogs()), testing::Contains("3"));
  expectAfter(3.27, [&] { return played(SoundManager::SND_LevelStart_P1); });
  board.strip("banner-closing", 6, 4);
  expectAfter(0.1, [&] { return finished; });
}

TEST_F(BandsTest, WithoutASkippableOpeningATapEndsTheBannerOnlyAfterTwoSeconds) {
  for (const int frames : {121, 265}) {
    finished = 0;
    const auto banner = startBanner();
    // 118 frames are just short of two seconds, so the first tap must do nothing. The second comes
    // at 121, just past the limit, or at 265, when the closing has already begun and its sound has
    // played.
    driver.step(118);
    driver.tap(320, 568);
    EXPECT_EQ(finished, 0);
    driver.step(frames - 118);
    driver.tap(320, 568);
    EXPECT_EQ(dialogs()->childCount(), 0);
    driver.step(300);
    EXPECT_EQ(finished, 1);
  }
  EXPECT_EQ(played(SoundManager::SND_LevelStart_P1), 1) << "only the one that had begun to close";
}

TEST_F(BandsTest, TheWonLevelGoesOnAfterItsBandWhateverIsTapped) {
  board.open({.tiles = {"1 2 1", "3 1 4"}});
  level()->onClosePreCompleteEvent.addListener([&] { ++finished; });
  // The base class is named because the board's own `open` takes a board setup, not a dialog.
  const auto dialog = board.RunningGame::open(make<PreCompleteDialog>());
  const auto text = all<TextField>(*dialog->content).front();
  board.strip("level-complete", 6, 5);
  driver.tap(320, 568);
  const double x = text->x();
  driver.step(51);
  // The tap has not hurried the band: the text still drifts 17 units in 51 frames, one for every
  // three.
  EXPECT_EQ(text->x() - x, 17);
  expectAfter(0.72, [&] { return finished; });
  EXPECT_TRUE(dialog->isDisposed());
}

}  // namespace
