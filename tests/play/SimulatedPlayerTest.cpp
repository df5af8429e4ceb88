/*
 * Tests the computer player in three ways: the move it picks on a drawn board, the checks that
 * notice a broken board, and whole games run by Simulation. The first two look at an open board
 * through the fixture, while the games start from level data and are judged by the outcome they
 * return. In that outcome an empty stuck text means that the game came to a regular end, won or
 * lost.
 */
#include "PatternTest.h"
#include "app/Application.h"
#include "board/LevelList.h"
#include "board/stones/Stone.h"
#include "hud/tutorial/TipManager.h"
#include "player/BoardCheck.h"
#include "player/RandomLevel.h"
#include "player/Simulation.h"

namespace {

using T = TilesInfo;
using testing::HasSubstr;

class SimulatedPlayerTest : public PatternTest {};

// Each board has several moves; one of them serves the goal.
TEST_F(SimulatedPlayerTest, TakesTheMoveThatServesAGoal) {
  // The named pair is not the only move: the spare row 6 6 25 6 that pattern() adds also lines up
  // when its last two stones change places. In the first case the top row reads 1 1 4 1 2, and
  // swapping columns 2 and 3 makes it 1 1 1 4 2.
  const struct {
    const char* what;
    Rows tiles, backs;
    int goal;
    Cell one, other;
  } cases[] = {
      {"its colour", {"1 1 . 1 .", ". . . . ."}, {}, 1, {2, 0}, {3, 0}},
      {"chocolate", {"1 1 . 1 .", ". . . . ."}, {"61 . . . ."}, 61, {2, 0}, {3, 0}},
      {"a cookie on chocolate",
       {". . . 1 1 . 1", ". . . . . 32 ."},
       {". . . . . . .", ". . . . . 61 ."},
       61,
       {5, 0},
       {6, 0}},
      {"a chest", {"1 1 . 1 .", "12 . . . .", ". . . . ."}, {}, 12, {2, 0}, {3, 0}},
      {"below a nut", {". . . . . . 14", ". . . 1 . 1 1"}, {}, 14, {3, 1}, {4, 1}},
      {"eggs for bears", {"7 7 . 7 .", ". . . . ."}, {}, 8, {2, 0}, {3, 0}},
      {"a jar", {". 9 1 . .", ". . . . ."}, {}, 20, {1, 0}, {2, 0}},
      {"a pair of boosters", {". . . . .", ". 40 43 . .", ". . . . ."}, {}, 3, {1, 1}, {2, 1}},
      {"an arrow moved into its row", {"42 . . . .", ". . . 12 12", ". . . . ."}, {}, 12, {0, 0}, {0, 1}},
  };
  for (const auto& [what, tiles, backs, goal, one, other] : cases) {
    BoardSetup setup = pattern(tiles, {}, backs);
    setup.goals = {{goal, 5}};
    board.open(setup);
    EXPECT_THAT(SimulatedPlayer(driver, 1, 1).chooseMove(),
                testing::AnyOf(Move{one, other}, Move{other, one}))
        << what;
  }
}

TEST_F(SimulatedPlayerTest, TheBoardCheckSeesWhatIsWrong) {
  board.open(QuietBoard::setup());
  driver.step(30);
  ASSERT_EQ(BoardCheck::faultOfGrid() + BoardCheck::faultOfPictures(), "");
  const auto stone = shown(board.stone({1, 1}));
  stone->content->setX(stone->content->x() + 5);
  EXPECT_THAT(BoardCheck::faultOfPictures(), HasSubstr("off its cell: 4 at 1,1"));
  // The picture stays behind when the grid loses its stone, and the 2 at 1,0 now has a gap below
  // it, so both checks must speak.
  board.solver().putStone(1, 1, nullptr);
  EXPECT_THAT(BoardCheck::faultOfPictures(), HasSubstr("still shown"));
  EXPECT_THAT(BoardCheck::faultOfGrid(), HasSubstr("could fall"));
  // Now no cell is empty, but one stone stands in two cells, 1,1 and 4,4.
  board.solver().putStone(1, 1, board.stone({4, 4}));
  EXPECT_NE(BoardCheck::faultOfGrid(), "");
}

// The number must be in the list, since the search result is used as it is.
LevelData shipped(int number) {
  const auto levels = shippedLevels();
  return *std::ranges::find(levels, number, &LevelData::num);
}

TEST(Simulation, TheSameSeedGivesTheSameGameWhateverCameBefore) {
  Simulation simulation;
  const LevelData level = shipped(9);
  const auto first = simulation.play(level, {.seed = 5});
  EXPECT_EQ(first.stuck, "");
  EXPECT_GT(first.longestMove, 60) << "a swap, its line and the fall take a second";
  EXPECT_NE(simulation.play(level, {.seed = 6}), first);
  EXPECT_EQ(simulation.play(level, {.seed = 5}), first);
  // If this other game left anything behind in the simulation, the repeat below would differ from
  // the first.
  simulation.play(randomLevel(1), {.moves = 2});
  EXPECT_EQ(simulation.play(level, {.seed = 5}), first);

  const auto lost = simulation.play(level, {.seed = 5, .moves = 1});
  EXPECT_FALSE(lost.won);
  EXPECT_EQ(lost.movesUsed, 1);
  EXPECT_FALSE(lost.goalsLeft.empty());
}

TEST(Simulation, FollowsEveryLesson) {
  Simulation simulation;
  for (const int number : {1, 2, 3, 4, 10, 12, 15, 17}) {
    const auto outcome = simulation.play(shipped(number), {.moves = 3, .playsBonus = false});
    EXPECT_EQ(outcome.stuck, "") << number;
    const auto app = Application::instance();
    EXPECT_GT(app->_tipNum, 1) << number;
    // A lesson that was skipped would also leave no tip, so both are asked.
    EXPECT_FALSE(app->skipTips || app->getTipDataByLevel(number)) << number;
  }
}

TEST(Simulation, TellsOfShufflesAndOfABoardThatNoneCanSave) {
  Simulation simulation;
  LevelData level{.num = 200, .moves = 1, .colors = {1, 2, 3, 4}, .elementTasks = {{1, 99}}};
  // No colour has three stones near enough for one swap to line them up, so a shuffle must come
  // first.
  level.tilesArr_LD = {{1, 2, 3, 4}, {3, 4, 5, 6}, {5, 6, 1, 2}, {1, 2, 3, 4}};
  const auto shuffled = simulation.play(level, {});
  EXPECT_EQ(shuffled.shuffles, 1);
  EXPECT_FALSE(shuffled.ranOutOfBoard);

  // Four different candies make no line in any order, so the game has to end as a loss instead of
  // shuffling on.
  level.tilesArr_LD = {{1, 2, 3, 4}};
  const auto lost = simulation.play(level, {});
  EXPECT_TRUE(lost.ranOutOfBoard);
  EXPECT_EQ(lost.stuck, "");
}

}  // namespace
