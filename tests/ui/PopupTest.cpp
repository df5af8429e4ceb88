/*
 * Plays popups through with taps and the back key. The tests check when a popup takes an answer,
 * where it stands, how its frame fits the text and what it does to taps on things below. Time
 * passes only through driver.step(), so each test chooses the exact frame at which it acts.
 */
#include "platform/display/TextField.h"
#include "support/GameTest.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TextButton.h"
#include "ui/buttons/TwoDisplaysButton.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"
#include "ui/dialogs/OkInformationDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"
#include "ui/frames/DialogBackRect.h"

namespace {

class PopupTest : public GameTest {
 protected:
  // Does nothing if the popup has no button of that number, so a test may press before the buttons
  // exist.
  void press(const Dialog& dialog, int button) {
    const auto buttons = all<TwoDisplaysButton>(*dialog.content);
    if (button < static_cast<int>(buttons.size())) driver.tap(*buttons[button]);
  }
  static constexpr int SHOWN = 40, GONE = 30;  // frames
};

TEST_F(PopupTest, AnswersOnceAndOnlyWhenItStands) {
  const auto question = game.open(make<YesNoInformationDialog>("Title", "Text"));
  int yes = 0, no = 0;
  question->EVENT_Yes.addListener([&yes] { ++yes; });
  question->EVENT_No.addListener([&no] { ++no; });
  // The presses come after 1, 14 and 22 frames, all while the popup is still appearing, and none
  // may count.
  for (const int frames : {1, 13, 8}) {
    driver.step(frames);
    press(*question, 0);
  }
  EXPECT_EQ(yes, 0);
  EXPECT_FALSE(question->isAllEnabled());
  driver.step(SHOWN);
  // The first press settles the answer; neither the same button nor the other one may add to it.
  press(*question, 0);
  press(*question, 0);
  press(*question, 1);
  EXPECT_EQ(yes, 1);
  EXPECT_EQ(no, 0);
  driver.step(GONE);
  EXPECT_TRUE(game.screen()->dialogs().empty());
}

TEST_F(PopupTest, StaysInTheMiddleWhileItGrowsAndShrinks) {
  const auto popup = game.open(make<OkInformationDialog>("Title", "Text"));
  const auto expectCentred = [&] {
    const Rect area = popup->content->childAt(1)->getBounds(popup->content.get());
    // The sum of both edges equals the stage's width just when the popup is centred: 100 + 540 =
    // 640.
    EXPECT_NEAR(area.left + area.right(), Main::stageWidth, 0.01);
    EXPECT_NEAR(area.top + area.bottom(), Main::stageHeight, 0.01);
  };
  for (int frame = 0; frame < SHOWN; ++frame) driver.step(), expectCentred();
  press(*popup, 0);
  // Stops well before GONE, while the shrinking popup still has the child that is measured.
  for (int frame = 0; frame < 10; ++frame) driver.step(), expectCentred();
}

TEST_F(PopupTest, ItsFrameGrowsWithTheLines) {
  const auto heightFor = [&](const char* text) {
    const auto popup = game.open(make<OkInformationDialog>("Title", text));
    return all<DialogBackRect>(*popup->content).at(0)->height();
  };
  // Two more lines add 32 pixels each.
  EXPECT_EQ(heightFor("one\ntwo\nsix") - heightFor("one"), 64);  // 128 design units
}

TEST_F(PopupTest, TheBackKeyOpensAndClosesTheQuestionWhetherToLeave) {
  const auto question = [&] { return game.screen()->getDialog<ExitGameConfirmDialog>(); };
  driver.back();
  const auto first = question();
  ASSERT_TRUE(first);
  driver.step(5);
  // Unlike a press on a button, the back key works while the popup is still appearing.
  driver.back();
  EXPECT_TRUE(first->isStartDestroy);
  driver.step(3);
  // During the closing, the back key must not open a second question over the first.
  driver.back();
  EXPECT_EQ(question(), first);
  driver.step(GONE);
  EXPECT_FALSE(question());
  driver.back();
  EXPECT_TRUE(question());
  press(*question(), 1);  // No
  driver.step(GONE);
  EXPECT_FALSE(question());
  EXPECT_FALSE(driver.hasEnded());
}

TEST_F(PopupTest, CoversWhatLiesBelowWithoutDarkeningIt) {
  int taps = 0;
  const auto below = put(ButtonUtil::createForEditorButton("x", {20, 20}, [&taps] { ++taps; }));
  const auto popup = game.open(make<OkInformationDialog>("Title", "Text"));
  // With 0 frames, the tap comes right after the opening: the cover has to work before the first
  // frame has run.
  for (const int frames : {0, SHOWN}) {
    driver.step(frames);
    EXPECT_EQ(popup->content->childAt(0)->alpha(), 0);
    driver.tap(*below);
  }
  press(*popup, 0);
  // The popup is closing by now but still covers the button, so this tap must not count either.
  driver.tap(*below);
  EXPECT_EQ(taps, 0);
  driver.step(GONE);
  driver.tap(*below);
  EXPECT_EQ(taps, 1);
}

TEST(LeavingTest, YesEndsTheGame) {
  RunningGame game;
  game.driver.back();
  game.driver.step(2);
  // at() throws if there is no button, so a missing one fails the test.
  game.driver.tap(*all<TwoDisplaysButton>(*game.screen()->lastDialog()->content).at(0));
  EXPECT_TRUE(game.driver.hasEnded());
}

}  // namespace
