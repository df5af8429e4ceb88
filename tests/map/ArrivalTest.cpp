/*
 * Plays the opening of the level map frame by frame and checks where the player's marker ends, how
 * the level icons change and which dialog follows. A test sets saved progress with begin, enters
 * the map with the facts of the last game, steps the driver and then looks at the map. The
 * currency counter becoming visible counts as the end of the opening, which finishOpening waits
 * for. Two tests enter again and again and cut in after a growing number of frames, so that taps
 * and departures fall into different phases.
 */
#include "MapTest.h"
#include "app/screens/ScreenNames.h"
#include "basics/Build.h"
#include "flow/AllLevelsDone.h"
#include "map/MainMenu.h"
#include "shop/rewards/SmartDayliBonusDialog.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "shop/settings/SettingsDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "support/AllServices.h"
#include "support/EmptyScreen.h"
#include "support/TestBackend.h"

namespace {

// In milliseconds, 86,400,000 in all, to move the game's clock past the next daily bonus.
constexpr double DAY = 24 * 60 * 60 * 1000;

TEST_F(MapTest, ANewPlayerComesDownThroughTheCloudsToLevelOne) {
  begin(0);
  enter();
  EXPECT_TRUE(screen()->isScreenReady());
  EXPECT_EQ(icon(1)->state(), LevelIconData::STATE_LOCK);
  // The marker lands between frames 38 and 40. Level 1 is drawn locked until then and opens with
  // the landing, so a change of the opening's timing shows up here first.
  driver.step(37);
  EXPECT_THAT(player(), IsEmpty());
  driver.step(3);
  EXPECT_THAT(player(), ElementsAre(1));
  EXPECT_EQ(icon(1)->state(), LevelIconData::STATE_OPEN);
  driver.step(4 * SECOND);
  EXPECT_FALSE(shows(*map()->content, "cloudMc"));
  EXPECT_EQ(scroller()->verticalScrollPosition(), scroller()->highestVertical());
  EXPECT_TRUE(isCounterShown());
  EXPECT_THAT(screen()->dialogs(), IsEmpty());
}

TEST_F(MapTest, AfterAWinTheMarkerMovesOnAndTheNextLevelStarts) {
  begin(11);
  data()->levelNum = 12;
  enter(true, 11);
  // The steps add up from the entry: at frame 32 the won level is still drawn open, by 48 it has
  // its stars (11 % 4 = 3 from begin), and at 88 level 12 is still locked and the counter hidden.
  driver.step(32);
  EXPECT_THAT(player(), ElementsAre(11));
  EXPECT_EQ(icon(11)->state(), LevelIconData::STATE_OPEN);
  driver.step(16);
  EXPECT_EQ(icon(11)->state(), LevelIconData::STATE_DONE_3_STARS);
  driver.step(40);
  EXPECT_EQ(icon(12)->state(), LevelIconData::STATE_LOCK);
  EXPECT_FALSE(isCounterShown());
  finishOpening();
  EXPECT_THAT(player(), ElementsAre(12));
  EXPECT_EQ(icon(12)->state(), LevelIconData::STATE_OPEN);

  const auto dialog = screen()->getDialog<PreLevelBaseDialog>();
  ASSERT_TRUE(dialog);
  dialog->playEvent.dispatch();
  ASSERT_TRUE(driver.until([] { return screenName() == ScreenNames::LEVEL_SCREEN; }));
  EXPECT_FALSE(game()->currencyCount);
}

TEST_F(MapTest, ALevelNumberFromTheEditorDoesNoHarm) {
  begin(11);
  // Levels run from 1 to 280, so all four numbers lie outside. The marker must still come to 12,
  // the level after the highest finished one.
  for (const int lastPlayLevel : {0, 281, 9999, -7}) {
    enter(false, lastPlayLevel);
    finishOpening();
    EXPECT_THAT(player(), ElementsAre(12));
  }
}

TEST_F(MapTest, OfSeveralDueDialogsEachArrivalOpensTheFirst) {
  AllServices services(*this);
  begin(15);
  data()->levelNum = 16;
  // begin has used up the bonus of the first day; a day later it is due again.
  driver.advanceNow(DAY);
  const auto arrival = [&](bool isFinalLevel) {
    enter(true, 14, isFinalLevel);
    finishOpening();
    EXPECT_EQ(screen()->dialogs().size(), 1u);
  };
  // From here on the reason for the dialog just seen is gone at the next arrival, so the one
  // ranking below it comes up. The daily bonus needs no reset, since having been shown is enough.
  Main::newVersionNum = Build::version + 1;
  arrival(true);
  EXPECT_TRUE(screen()->isHaveDialog<UpdateGameDialog>());
  Main::newVersionNum = 0;
  arrival(true);
  EXPECT_TRUE(screen()->isHaveDialog<SmartDayliBonusDialog>());
  arrival(true);
  EXPECT_TRUE(screen()->isHaveDialog<AllLevelsDone>());
  arrival(false);
  EXPECT_TRUE(screen()->isHaveDialog<PushNotificationsDialog>());
  // A time so far ahead that the notifications dialog is no longer due, which leaves the offer of
  // level 16.
  data()->setNextPushNotShown(1e15);
  arrival(false);
  EXPECT_TRUE(screen()->isHaveDialog<PreLevelBaseDialog>());
}

TEST_F(MapTest, OnlyTheDailyBonusOpensOverAnotherDialog) {
  begin(15);
  driver.advanceNow(DAY);
  enter(true, 14, true);
  // Added while the opening still runs. The final level would bring AllLevelsDone, but with a
  // dialog already open just the bonus joins it, which makes two.
  screen()->addDialog(make<SettingsDialog>());
  finishOpening();
  ASSERT_EQ(screen()->dialogs().size(), 2u);
  EXPECT_TRUE(screen()->isHaveDialog<SmartDayliBonusDialog>());
}

TEST_F(MapTest, WithoutACloudPlayerNoLevelIsOffered) {
  TestBackend backend(driver);
  // Has to be set before begin, whose last ten frames are when the cloud makes its player.
  backend.mode = TestBackend::offline;
  begin(8);
  enter(true, 7);
  finishOpening();
  EXPECT_THAT(screen()->dialogs(), IsEmpty());
}

TEST_F(MapTest, ATapAtAnyMomentOfTheOpeningLeavesItAwake) {
  for (const int highest : {3, 9}) {
    // The second round raises the progress within the running game instead of starting anew.
    highest == 3 ? begin(highest) : data()->setMaxDoneLevel(highest);
    // Gives 13 moments, from frame 0 to frame 228.
    for (int frames = 0; frames < 4 * SECOND; frames += 19) {
      enter(false, highest);
      driver.step(frames);
      // Read before the taps, because it tells whether they fell into the opening.
      const bool isEarly = !isCounterShown();
      tapIcon(driver, highest - 1);
      tapIcon(driver, highest - 2);
      const bool wasTaken = !screen()->dialogs().empty();
      ASSERT_LE(screen()->dialogs().size(), 1u);
      driver.step(20);
      closeDialogs();
      driver.step(5 * SECOND);
      EXPECT_THAT(player(), ElementsAre(highest + 1)) << frames;
      // A tap that opened a dialog before the counter came keeps the counter hidden even after the
      // dialog is closed. In the other cases it must be there.
      EXPECT_EQ(isCounterShown(), !(isEarly && wasTaken)) << frames;

      driver.swipe({320, 300}, {320, 500}, 30);
      EXPECT_TRUE(scroller()->isScrolling()) << frames;
      // The swipe has moved the map and it may still be coasting, so the level is brought back and
      // the scroller halted before the icon is tapped.
      map()->scrollToLevel(highest + 1, false);
      scroller()->stopScrolling();
      tapIcon(driver, highest + 1);
      EXPECT_TRUE(screen()->isHaveDialog<PreLevelBaseDialog>()) << frames;
    }
  }
}

TEST_F(MapTest, LeftAtAnyMomentItLeavesNothingBehind) {
  begin(3);
  const auto visit = [&](int frames) {
    enter(false, 3);
    driver.step(frames);
    game()->changeScreen(make<EmptyScreen>(), false);
    // Gives whatever the map had still scheduled the time to run out before objects are counted.
    driver.step(5 * SECOND);
    return Driver::livingObjects();
  };
  // A visit that sees the whole opening sets the measure; the shorter ones, from 0 to 230 frames,
  // must end with the same number of objects.
  const long living = visit(5 * SECOND);
  for (int frames = 0; frames < 4 * SECOND; frames += 23) EXPECT_EQ(visit(frames), living) << frames;
}

}  // namespace
