#include "QuietBoard.h"
#include "framework/sound/MusicManager.h"
#include "platform/data/Numbers.h"

namespace {

using T = TilesInfo;

// A level with much to do, whose first move sets off two boosters.
BoardSetup busyLevel() {
  return {.tiles = {"0 0 0 14 0 0 0", "0 0 0 0 0 12 0", "0 32 7 0 0 0 0", "0 0 40 43 0 0 41", "0 0 0 0 0 0 0",
                    "15 0 0 0 0 0 0", "11 11 0 0 16 0 56"},
          .backs = {"0 0 0 0 0 0 0", "61 62 0 0 0 0 0", "0 0 0 61 0 0 70", "0 0 0 0 0 0 0",
                    "73 73 73 73 73 73 73", "0 0 0 0 0 0 0", "0 0 0 0 0 0 0"},
          .specials = {"0 0 0 0 0 0 0", "0 0 57 0 0 0 0", "0 0 0 0 52 0 0", "2 0 0 0 0 0 0"},
          .goals = {{1, 30}, {T::TILE_NUTS_DOWN, 1}, {T::BACK_BREAKABLE_ONE, 3}, {T::TILE_SODA_MACHINE, 5}},
          .objects = {{1, 0, T::TILE_SOCK, {0, 5}, {1, 1}, {{2, 9}}},
                      {2, 0, T::TILE_SPEC_PLATF, {0, 6}, {2, 1}, {{3, 4}}},
                      {3, 0, T::TILE_SODA_MACHINE, {4, 6}, {1, 1}}},
          .others = {{T::BACK_COLOR_CHANGE, 6, 2, 3}}};
}

BoardSetup wonAtOnce() {
  return {.tiles = {"0 0 0 0 0", "0 0 0 0 0", "0 0 0 0 0", "1 1 40 43 1", "0 0 0 0 0"},
          .goals = {{1, 2}},
          .moves = 4};
}

class LevelLifeTest : public BoardTest {
 protected:
  void SetUp() override {
    BoardTest::SetUp();
    board.game()->mus->setMuted(true);  // its fades would be counted
  }
  // Trying each frame takes a minute; EVERY_FRAME asks for it.
  static int stride(int frames) { return std::getenv("EVERY_FRAME") ? 1 : frames; }
  void enterWithBoosters() {
    saved()->lastSelBoosters = {{T::TILE_NOCOLOR_BOMB, 1}, {T::TILE_COLOR_KILLER, 1}};
    board.enter(busyLevel());
  }
  void startMove(const BoardSetup& setup) {
    board.open(setup);
    board.swipe({2, 3}, {3, 3});
  }
  // What is alive when a level has been left and whatever ran on the main clock has had its time.
  std::string leftBehind() {
    board.leave();
    driver.step(300);
    return Driver::livingByClass();
  }
  // Leaves a scene at every so many frames. The same must be left as when it has ended.
  void leaveEverywhere(const std::function<void()>& start, int every) {
    seedRandom(1);
    start();
    int length = 0;
    driver.until([&] { return ++length, board.takesInput() || level()->isPaused; });
    const std::string living = leftBehind();
    for (int frames = 0; frames < length; frames += stride(every)) {
      seedRandom(1);
      start();
      driver.step(frames);
      ASSERT_EQ(leftBehind(), living) << "left after " << frames << " frames";
    }
  }
  // Pauses again and again, until the board takes input.
  void stutter() {
    for (int frame = 0; frame < 3600 && !board.takesInput() && !level()->isPaused; ++frame) {
      board.pause();
      driver.step(3);
      board.resume();
      driver.step(stride(13));
    }
  }
};

TEST_F(LevelLifeTest, CanBeLeftDuringTheOpening) {
  leaveEverywhere([&] { enterWithBoosters(); }, 11);
}

TEST_F(LevelLifeTest, CanBeLeftDuringAMove) {
  leaveEverywhere([&] { startMove(busyLevel()); }, 5);
}

TEST_F(LevelLifeTest, CanBeLeftDuringTheBonusOfAWin) {
  leaveEverywhere([&] { startMove(wonAtOnce()); }, 17);
}

TEST_F(LevelLifeTest, CanBePausedAtAnyFrame) {
  enterWithBoosters();
  stutter();
  ASSERT_TRUE(board.takesInput());
  EXPECT_EQ(board.misplacedStones(), "");

  startMove(busyLevel());
  stutter();
  ASSERT_TRUE(board.takesInput());
  driver.step(30);
  EXPECT_EQ(level()->doneMoveCount(), 1);
  EXPECT_EQ(board.misplacedStones(), "");
  EXPECT_TRUE(board.solver().lookForMatches().empty());
}

TEST_F(LevelLifeTest, AHundredLevelsInARowLeaveNothingBehind) {
  const auto playOne = [&](int round) {
    if (round % 2) {
      startMove(busyLevel());
    } else {
      board.openLevel(1 + round / 2 % 10, true);
    }
    driver.step(round);
  };
  playOne(0);
  playOne(1);
  board.settle();
  const std::string living = leftBehind();
  const long textures = driver.counters().textureBytes;
  for (int round = 0; round < 100; ++round) playOne(round);
  EXPECT_EQ(leftBehind(), living);
  EXPECT_EQ(driver.counters().textureBytes, textures);
}

}  // namespace
