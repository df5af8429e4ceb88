/*
 * Plays levels to their win or loss and checks what is announced, what is saved and what the
 * statistics say. Counters are hooked to the level's events before the deciding move, so that an
 * event sent too early or twice shows up. Reaching the goals and completing the level are separate
 * moments: isCompleted is set first, and completeEvent follows when the bonus has run. The
 * statistics call also writes a win to the saved data, which the later tests rely on.
 */
#include "QuietBoard.h"
#include "cloud/CloudRecords.h"
#include "hud/MovePanel.h"
#include "hud/tutorial/TipManager.h"
#include "play/LevelBase.h"
#include "play/LevelShower.h"
#include "play/TileChanger.h"

namespace {

class FinishTest : public BoardTest {
 protected:
  static int boosters() {
    int count = 0;
    PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) { count += stone->isBoosterTile(); });
    return count;
  }
};

TEST_F(FinishTest, LevelOneIsWonBySwipes) {
  board.enter(board.shipped(1), true);
  const auto completes = countOf(level()->completeEvent);
  ASSERT_TRUE(driver.until(board.takesInput));
  board.strip("level-1-lesson", 6, 30);
  // The limit of 50 turns ends the test if the level can never be finished.
  for (int turn = 0; turn < 50 && board.takesInput() && level()->movesLeft() > 0; ++turn) {
    driver.step(120);  // a lesson lets the player read first
    const auto lesson = board.game()->tipManager;
    // Without a tip the hint's move is played. A tip with at least two cells dictates the swap,
    // and one with fewer is answered by a tap.
    if (!lesson || !lesson->isTip) {
      board.playHint();
    } else if (const auto cells = lesson->movePoints(); cells.size() >= 2) {
      board.play(cells[0], cells[1]);
    } else {
      board.tap({0, 0});
    }
  }
  EXPECT_EQ(*completes, 1);
  EXPECT_GT(level()->levelScore(), 0);
  EXPECT_GE(level()->grabbedStarsCount, 1);
}

TEST_F(FinishTest, TheLastMoveCanWinWhileItsStonesStillFly) {
  board.open(QuietBoard::wonByTheMove(1));
  // Both are counted, because a win on the last move must not also be taken for running out of
  // moves.
  const auto offers = countOf(level()->preDefeatEvent), completes = countOf(level()->completeEvent);
  board.play(QuietBoard::FROM, QuietBoard::TO);
  EXPECT_TRUE(level()->isCompleted);
  EXPECT_EQ(*offers, 0);
  EXPECT_EQ(*completes, 1);
}

TEST_F(FinishTest, MovesLeftBecomeBoostersBeforeTheLevelIsComplete) {
  board.open(QuietBoard::wonByTheMove(4));
  const auto completes = countOf(level()->completeEvent);
  // Swiped, not played to the end, so that the boosters can be seen before they go off.
  board.swipe(QuietBoard::FROM, QuietBoard::TO);
  ASSERT_TRUE(driver.until([] { return level()->isCompleted; }));
  board.solver().colColors.clear();  // a column of one colour would match for ever
  // Four moves less the one just made leave three, and each becomes a booster.
  ASSERT_TRUE(driver.until([] { return boosters() == 3; }));
  EXPECT_EQ(level()->movesLeft(), 0);
  EXPECT_EQ(*completes, 0);
  board.settle();
  EXPECT_EQ(*completes, 1);
  EXPECT_EQ(boosters(), 0);
  // The moves were spent on boosters, yet the statistics still report the three that were left.
  EXPECT_EQ(level()->calculateStatData().leftMoves, 3);
}

TEST_F(FinishTest, OutOfMovesOffersOnceAndPlayGoesOnWithBoughtMovesAndBoosters) {
  BoardSetup setup{.tiles = Rows(6, "0 0 0 0 0 0"), .moves = 1};
  board.open(setup);
  const auto offers = countOf(level()->preDefeatEvent);
  board.playHint();
  // Ten seconds of waiting would reveal a second offer or a hint on a board that has no moves
  // left.
  driver.step(600);
  EXPECT_EQ(*offers, 1);
  EXPECT_EQ(played("SND_Hint"), 0);

  // The random board may already hold boosters from the last move, so the two new ones are counted
  // on top of these.
  const int before = boosters(), stock = saved()->crossBombCount;
  saved()->lastSelBoosters = {{TilesInfo::TILE_NOCOLOR_CROSS_ARROW, 2}};
  // From here to the swap's end the test does by hand what follows a purchase: moves are added,
  // the panel is told, the boosters are set and play resumes.
  level()->isPreDefeated = false;
  level()->addMoves(5);
  level()->movePanel->onMove();
  level()->_level->endPathSetBooster();
  level()->levelShower->setPreDefeatBoosters();
  level()->tileChanger->onStoneSwapEnded();
  EXPECT_FALSE(board.takesInput());
  board.settle();
  EXPECT_TRUE(board.takesInput());
  EXPECT_EQ(boosters(), before + 2);
  // Boosters that come with bought moves are not taken from the player's stock.
  EXPECT_EQ(saved()->crossBombCount, stock);
  EXPECT_EQ(level()->movesLeft(), 5);
  // One move done out of 1 + 5 = 6.
  EXPECT_DOUBLE_EQ(level()->percentMoves(), 1.0 / 6);
  EXPECT_EQ(*offers, 1);
}

TEST_F(FinishTest, ABoardThatNoShuffleCanSaveIsLostOnce) {
  // The three stones of type 1 stand at {0, 1}, {2, 1} and {1, 3}, no two of them side by side,
  // with 31 in all other cells.
  board.enter({.tiles = {"31 31 31 31", "1 31 1 31", "31 31 31 31", "31 1 31 31"}});
  const auto defeats = countOf(level()->defeatEvent);
  ASSERT_TRUE(driver.until([&] { return *defeats > 0; }));
  driver.step(600);
  EXPECT_EQ(*defeats, 1);
  EXPECT_EQ(level()->doneMoveCount(), 0);
  EXPECT_FALSE(board.takesInput());
}

TEST_F(FinishTest, AWinOnlyImprovesWhatIsSaved) {
  BoardSetup setup = QuietBoard::setup();
  setup.level = 3;
  board.open(setup);
  board.play(QuietBoard::FROM, QuietBoard::TO);
  const int score = level()->levelScore();
  level()->grabbedStarsCount = 2;
  saved()->loses[3] = 4;

  // This call saves the win as well as describing it, so the saved data is read only after it.
  LevelStatsData stats = level()->calculateStatData();
  EXPECT_EQ(saved()->maxDoneLevel(), 3);
  EXPECT_EQ(std::pair(saved()->getScore(3), saved()->getStarCount(3)), std::pair(score, 2));
  EXPECT_EQ(std::pair(stats.totalScore, stats.totalStars), std::pair(score, 2));
  EXPECT_EQ(stats.loses, 4);
  EXPECT_FALSE(stats.fuuu);

  // Raises the saved best above this win; a second call must leave it alone and still report this
  // play's own score and stars.
  saved()->setMaxDoneLevel(7);
  saved()->setScoreCount(score + 100);
  saved()->starCount(3, 3);
  stats = level()->calculateStatData();
  EXPECT_EQ(std::pair(saved()->getScore(3), saved()->getStarCount(3)), std::pair(score + 100, 3));
  EXPECT_EQ(std::tuple(stats.maxDoneLevel, stats.scores, stats.stars), std::tuple(7, score, 2));
}

TEST_F(FinishTest, ALossSavesNothingAndTellsHowCloseItWas) {
  BoardSetup setup = QuietBoard::setup();
  setup.goals = {{TilesInfo::TILE_FORE, 10}, {TilesInfo::TILE_ONE, 2}};
  board.open(setup);
  board.play(QuietBoard::FROM, QuietBoard::TO);
  driver.step(120);
  level()->grabbedStarsCount = 1;
  const LevelStatsData stats = level()->calculateStatData(false);
  // Agrees with three collected of the 10 + 2 = 12 wanted. The value is exact in binary, so it can
  // be compared without leeway.
  EXPECT_EQ(stats.fuuu, 0.25);
  EXPECT_EQ(std::tuple(stats.scores, stats.stars, stats.leftMoves), std::tuple(0, 0, 0));
  EXPECT_FALSE(stats.loses);
  EXPECT_EQ(std::tuple(saved()->maxDoneLevel(), saved()->getTotalScore(), saved()->getTotalStarCount()),
            std::tuple(0, 0, 0));
}

TEST_F(FinishTest, ALevelFromTheEditorMayHaveAnyNumberAndNeitherMovesNorGoals) {
  board.enter({.tiles = QuietBoard::setup().tiles, .goals = {}, .moves = 0, .level = 5000});
  // The share of moves done would be 0 / 0 here, and a NaN would fail this comparison.
  EXPECT_EQ(level()->percentMoves(), 0);
  EXPECT_EQ(level()->calculateStatData(false).fuuu, 0);
  EXPECT_EQ(level()->calculateStatData().loses, 0);
}

}  // namespace
