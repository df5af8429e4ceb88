/*
 * Times the hint that nudges stones on an idle board. Each test opens a quiet board, does
 * something that should restart, stop or delay the hint, and then counts frames until its flag
 * changes. Stones that are off their cells show that a nudge is under way, and none may stay so
 * after the hint is gone.
 */
#include "QuietBoard.h"
#include "play/TileChanger.h"
#include "support/ToolHand.h"

namespace {

constexpr double FRAMES = 3.0 / 60;  // leeway

class HintTest : public BoardTest {
 protected:
  void SetUp() override {
    BoardTest::SetUp();
    saved()->hintTime = 5;
  }
  // Seconds until the hint comes or goes; 20 when it does not.
  double untilShown(bool isShown) {
    int frames = 0;
    for (; frames < 1200 && level()->isHintShowed != isShown; ++frames) driver.step();
    return frames / 60.0;
  }
  void chooseDelay(int seconds) {
    // The setting alone is only stored; the event makes the running level take it up.
    saved()->hintTime = seconds;
    saved()->hintsAreChanged.dispatch();
  }
};

TEST_F(HintTest, ComesWhenTheBoardIsStillNudgesThreeTimesAndReturns) {
  board.open(QuietBoard::setup());
  // Three idle seconds before the move must not count, so the full five are expected after it.
  driver.step(180);
  board.play(QuietBoard::FROM, QuietBoard::TO);
  EXPECT_NEAR(untilShown(true), 5, FRAMES);
  EXPECT_EQ(played("SND_Hint"), 1);
  board.strip("hint", 12, 5);
  // The strip before ran 12 * 5 = 60 frames, which is the 1 second added here.
  EXPECT_NEAR(1 + untilShown(false), 2.94, FRAMES);
  EXPECT_EQ(board.misplacedStones(), "");
  EXPECT_NEAR(untilShown(true), 5, FRAMES);
}

TEST_F(HintTest, SwitchingItOffTakesItAwayForGood) {
  board.open(QuietBoard::setup());
  untilShown(true);
  driver.step(15);
  EXPECT_NE(board.misplacedStones(), "");
  chooseDelay(-1);
  EXPECT_EQ(board.misplacedStones(), "");
  // 1200 frames / 60 = 20, the value for a hint that never came.
  EXPECT_EQ(untilShown(true), 20);
  chooseDelay(2);
  EXPECT_NEAR(untilShown(true), 2, FRAMES);
}

TEST_F(HintTest, ASwapInTheMiddleOfANudgeLeavesEveryStoneOnItsCell) {
  board.open(QuietBoard::setup());
  untilShown(true);
  driver.step(15);
  board.play({0, 0}, {1, 0});
  driver.step(120);
  EXPECT_EQ(board.misplacedStones(), "");
}

TEST_F(HintTest, ComesAfterItsUsualTimeWhenAToolIsCancelled) {
  ToolHand hand(board);
  for (const auto tool : {ToolHand::designer, ToolHand::pistol, ToolHand::painter, ToolHand::iceCream}) {
    // Tools that compare at or above painter get a second round, in which a cell is tapped before
    // the tool is put back.
    for (const bool isAimed : {false, tool >= ToolHand::painter}) {
      SCOPED_TRACE(testing::Message() << tool << (isAimed ? " aimed" : ""));
      board.open(QuietBoard::setup());
      hand.tap(tool);
      if (isAimed) board.tap({1, 1});
      driver.step(60);
      hand.tap(tool);
      EXPECT_NEAR(untilShown(true), 5, FRAMES);
    }
  }
}

TEST_F(HintTest, ADelayChosenInAPauseCannotBreakIntoAMove) {
  board.open(QuietBoard::setup());
  board.swipe(QuietBoard::FROM, QuietBoard::TO);
  ASSERT_TRUE(driver.until([] { return level()->isFallingProcess; }));
  board.pause();
  chooseDelay(2);
  // Three seconds, longer than the new delay of two, so a clock running on in the pause would show
  // the hint.
  driver.step(180);
  EXPECT_EQ(played("SND_Hint"), 0);
  board.resume();
  board.settle();
  EXPECT_NEAR(untilShown(true), 2, FRAMES);
}

}  // namespace
