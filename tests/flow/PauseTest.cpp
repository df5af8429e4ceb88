/*
 * Pauses a running level and checks the ways out of the pause, the question asked before progress
 * is given up, and the settings kept from there. The fixture opens a level with 20 moves for each
 * test, and pause() returns once the dialog is up. Whether a way out asks first depends on what
 * has been done in the level, so the tests prepare that before they pause. Some tests replace the
 * opened board or restart the program to see what survives.
 */
#include "FlowTest.h"
#include "framework/sound/SoundManager.h"
#include "hud/goals/TaskPanel.h"
#include "play/waves/ActionHandlerNew.h"
#include "shop/settings/SupportPopupDialog.h"
#include "support/AllServices.h"
#include "support/ToolHand.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

class PauseTest : public FlowTest {
 protected:
  void SetUp() override { board.open(randomBoard(20, 20)); }
  Ref<PauseDialog> pause() {
    board.pause();
    return hand.await<PauseDialog>();
  }
};

TEST_F(PauseTest, ATapBesideThePanelGoesOnAndOneOnItDoesNot) {
  const auto dialog = pause();
  // This point lies on the panel and must do nothing; the second tap, further down, lies outside
  // it and closes the dialog.
  driver.tap(320, 568);
  EXPECT_TRUE(dialog->isAllEnabled());
  driver.tap(320, 1100);
  hand.awaitNone();
  // Spending a move, from 20 to 19, proves that the level takes input again.
  EXPECT_TRUE(board.playHint());
  EXPECT_EQ(level()->movesLeft(), 19);
}

TEST_F(PauseTest, AnUntouchedLevelIsLeftWithoutAQuestion) {
  pause();
  hand.press(RETRY);
  hand.await<DefeatDialog>();
  board.open(randomBoard(20, 20));
  pause();
  hand.press(HOME);
  board.arrive();
  EXPECT_TRUE(isOnMap());
  EXPECT_THAT(rows("Failures"), IsEmpty());
}

TEST_F(PauseTest, AfterAToolAloneItAsksFirst) {
  // A tool changes the board without spending a move, and that is enough for the question to
  // appear.
  ToolHand(board).use(ToolHand::pistol, {3, 3});
  driver.step(10);
  board.settle();
  pause();
  hand.press(HOME);
  hand.await<YesNoInformationDialog>();
  // Declining must lead back to the pause, which lets the second button be tried from the same
  // dialog.
  hand.press(NO);
  hand.await<PauseDialog>();
  hand.press(RETRY);
  hand.await<YesNoInformationDialog>();
  hand.press(YES);
  hand.await<DefeatDialog>();
  EXPECT_TRUE(level()->isDefeated && level()->isPaused);
}

// Sweets fly on during a pause, and under cookies nothing falls: the board is still before the pause ends.
TEST_F(PauseTest, ALevelThatIsDecidedDuringThePauseEndsOnceAndOnlyAfterIt) {
  for (const bool isGivenUp : {true, false}) {
    // The swipe turns the bottom row from 1 1 2 1 into 1 1 1 2. That clears three sweets of kind
    // 1, which meets the goal with the one move there is.
    board.open({.tiles = {"2 3 4 2 3", "35 35 35 35 35", "1 1 2 1 35"}, .goals = {{1, 3}}, .moves = 1});
    board.swipe({3, 2}, {2, 2});
    ASSERT_TRUE(driver.until([] { return level()->taskPanel->isAllTasksDone(); }));
    driver.step(35);
    pause();
    ASSERT_EQ(level()->actionHandler->getActions(), 0) << "all sweets have landed";
    hand.press(RETRY);
    hand.await<YesNoInformationDialog>();
    hand.press(isGivenUp ? YES : NO);
    if (!isGivenUp) {
      // Ten seconds of pause must not complete the level although its goal is met; it may end only
      // after PLAY.
      driver.step(600);
      ASSERT_FALSE(level()->isCompleted);
      hand.press(PLAY);
    }
    driver.step(900);
    EXPECT_THAT(board.screen()->dialogs(), SizeIs(1));
    EXPECT_TRUE(isGivenUp ? bool(hand.open<DefeatDialog>()) : bool(hand.open<CompleteDialog>()));
    // The first pass gives up after its one move and writes the failure row. The second pass wins,
    // so that row stays alone and a victory row joins it.
    EXPECT_THAT(rows("Failures"), SizeIs(1));
    EXPECT_THAT(rows("Victories"), SizeIs(isGivenUp ? 0 : 1));
  }
}

TEST_F(PauseTest, HintDelayAndSoundAreKept) {
  pause();
  // Each press moves one step on in a circle. The sixth press arrives at 8 seconds again, and this
  // is the value expected after the restart.
  for (const char* label : {"8 sec", "Off", "2 sec", "3 sec", "5 sec", "8 sec"}) {
    hand.press("HintsBtnStatic");
    EXPECT_THAT(hand.art(), Contains(testing::StrCaseEq(label)));
  }
  hand.press(ButtonUtil::ICON_TONE_SOUND);
  board.playAgain();
  EXPECT_EQ(saved()->hintTime, 8);
  EXPECT_TRUE(game()->snd->muted());
}

TEST_F(PauseTest, SupportIsOfferedOnlyWithAnAddress) {
  pause();
  EXPECT_FALSE(hand.button(ButtonUtil::ICON_TONE_MAIN));
  AllServices services(board);
  services.mail->hasAccount = false;  // the popup will say so
  // The program is started again after the services were installed, and only then is the button
  // looked for.
  board.playAgain();
  board.open(randomBoard(20, 20));
  const auto dialog = pause();
  hand.press(ButtonUtil::ICON_TONE_MAIN);
  const auto popup = hand.await<SupportPopupDialog>();
  // The popup blocks the dialog beneath it, and its removal must give the buttons back.
  EXPECT_FALSE(dialog->isAllEnabled());
  popup->removeEvent.dispatch();
  EXPECT_TRUE(dialog->isAllEnabled());
}

}  // namespace
