#include "FlowTest.h"
#include "framework/sound/SoundManager.h"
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
  driver.tap(320, 568);
  EXPECT_TRUE(dialog->isAllEnabled());
  driver.tap(320, 1100);
  hand.awaitNone();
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
  ToolHand(board).use(ToolHand::pistol, {3, 3});
  driver.step(10);
  board.settle();
  pause();
  hand.press(HOME);
  hand.await<YesNoInformationDialog>();
  hand.press(NO);
  hand.await<PauseDialog>();
  hand.press(RETRY);
  hand.await<YesNoInformationDialog>();
  hand.press(YES);
  hand.await<DefeatDialog>();
  EXPECT_TRUE(level()->isDefeated && level()->isPaused);
}

TEST_F(PauseTest, HintDelayAndSoundAreKept) {
  pause();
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
  board.playAgain();
  board.open(randomBoard(20, 20));
  const auto dialog = pause();
  hand.press(ButtonUtil::ICON_TONE_MAIN);
  const auto popup = hand.await<SupportPopupDialog>();
  EXPECT_FALSE(dialog->isAllEnabled());
  popup->removeEvent.dispatch();
  EXPECT_TRUE(dialog->isAllEnabled());
}

}  // namespace
