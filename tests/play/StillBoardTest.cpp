// What happens by itself after a move: conveyors, colour platforms, the marshmallow.
#include "PatternTest.h"
#include "board/stones/Stone.h"
#include "play/idle/ColorChangePlatformManager.h"
#include "play/idle/MovingPlatformManager.h"
#include "play/idle/ZephyrTilesManager.h"
#include "player/BoardCheck.h"

namespace {

// Roads and platforms can be set off in two ways: by a real move, which shows when and how often
// they run, or directly by runRoads() and repaint(), which show what they do to a given board.
class StillBoardTest : public PatternTest {
 protected:
  // The quiet board's move leaves its last two columns as they are, but for the last row.
  void move() { board.play(QuietBoard::FROM, QuietBoard::TO); }
  // Swaps the 3 and the 5 in the first column of the quiet board, which makes no line. The sound
  // count runs on through a test, so this fits only where no swap was refused before.
  void refusedSwap() {
    board.play({0, 1}, {0, 2});
    ASSERT_EQ(played("BadMoveS"), 1);
  }
  // Both flags stand for a counted move that has just been made. The result tells whether any road
  // moved.
  static bool runRoads() {
    level()->_movePlatMan->isCanMove = level()->_movePlatMan->isUserMove = true;
    return level()->_movePlatMan->activateRoads();
  }
  // Counting starts before the platforms are asked for, because countOf() hears only what is sent
  // after it was called. Without a platform there is nothing to wait for.
  void repaint() {
    level()->_colorChangeMan->_isCanColorChange = level()->_colorChangeMan->_isUserTurn = true;
    const auto ends = countOf(handler().allColorsChanged);
    if (level()->_colorChangeMan->isHaveColorChangePlatform()) driver.until([&] { return *ends > 0; });
  }
};

// 71 points left, 72 up, 73 right and 74 down. In "right, up" the road enters at 0,1, turns up at
// 1,1 and leaves at the top of column 1: 20 and 21 each move one cell on, and 2, pushed out at the
// end, comes in again at 0,1.
TEST_F(StillBoardTest, ARoadIsAWholeChainOfArrowsFromEdgeToEdgeOrALoop) {
  const Rows tiles = {"1 2 3 4", "20 21 22 23", "7 8 9 24"};
  const struct {
    const char* what;
    Rows backs, after;
  } cases[] = {
      {"straight", {"73 73 73 73"}, {"4 1 2 3", "20 21 22 23", "7 8 9 24"}},
      {"loop", {"73 74 . .", "72 71 . ."}, {"20 1 3 4", "21 2 22 23", "7 8 9 24"}},
      {"right, up", {". 72 . .", "73 72 . ."}, {"1 21 3 4", "2 20 22 23", "7 8 9 24"}},
      {"left, up", {". . 72 .", ". . 72 71"}, {"1 2 22 4", "20 21 23 3", "7 8 9 24"}},
      {"down, left", {". 74 . .", "71 71 . ."}, {"1 20 3 4", "21 2 22 23", "7 8 9 24"}},
      {"two", {"71 71 71 71", ". . . .", "73 73 73 73"}, {"2 3 4 1", "20 21 22 23", "24 7 8 9"}},
      {"a cell without a back is an edge", {"73 73 -1 ."}, {"2 1 3 4", "20 21 22 23", "7 8 9 24"}},
      {"ends on the board", {"73 73 73 ."}, tiles},
      {"starts on the board", {". 73 73 73"}, tiles},
      {"two arrows into one tile", {". 74 . .", "73 73 73 73"}, tiles},
      {"a tail into a loop", {"73 73 74 .", ". 72 71 ."}, tiles},
  };
  for (const auto& one : cases) {
    board.open(pattern(tiles, {}, one.backs));
    EXPECT_EQ(runRoads(), one.after != tiles) << one.what;
    Rows rows = board.rows();
    // Drops the spare row that pattern() added, so that only the drawn rows are compared.
    rows.pop_back();
    EXPECT_EQ(rows, one.after) << one.what;
    // The permission is used up even if no road was whole; otherwise a road could run again
    // without a new move.
    EXPECT_FALSE(level()->_movePlatMan->isCanMove);
  }
}

// On a road to the right the last cell is special, as its stone does not slide but jumps back to
// the start. A 51 in column 1 holds up the whole road, while in column 3 it lets 1 2 3 4 become 4
// 1 2 3. A chest, 12, wraps in the same way, but a gap or a 16 there stops the road.
TEST_F(StillBoardTest, WhatCannotMoveStopsItsRoadUnlessItCanWrap) {
  const struct {
    const char *tiles, *specials, *after;
  } cases[] = {
      {"1 2 3 4", ". 51 . .", "1 2 3 4"},  {"1 31 3 4", ". . . .", "1 31 3 4"},
      {"1 2 3 -1", ". . . .", "1 2 3 -1"}, {"1 2 3 16", ". . . .", "1 2 3 16"},
      {"1 2 3 4", ". . . 51", "4 1 2 3"},  {"1 2 3 12", ". . . .", "12 1 2 3"},
  };
  for (const auto& [tiles, specials, after] : cases) {
    BoardSetup setup = pattern({tiles, "20 21 22 23"}, {specials}, {"73 73 73 73"});
    if (std::string(tiles).ends_with("16"))
      setup.objects = {{.id = 1, .type = 16, .pos = {3, 0}, .dimensions = {1, 1}}};
    board.open(setup);
    EXPECT_EQ(runRoads(), std::string(tiles) != after);
    EXPECT_EQ(board.rows()[0], after);
  }
}

TEST_F(StillBoardTest, ARoadMovesOnceForEveryCountedMove) {
  BoardSetup setup = QuietBoard::setup();
  setup.backs = {"0 0 0 0 74", "0 0 0 0 74", "0 0 0 0 74", "0 0 0 0 74", "0 0 0 0 74"};
  board.open(setup);
  const auto last = board.stone({4, 4});
  refusedSwap();
  EXPECT_EQ(last->row, 4);
  board.swipe(QuietBoard::FROM, QuietBoard::TO);
  ASSERT_TRUE(driver.until([&] { return last->row == 0; }));
  board.strip("conveyor", 12, 2);
  // A second run during the rest of the move would carry the stone on from row 0 to row 1.
  board.settle();
  EXPECT_EQ(last->row, 0);
  EXPECT_EQ(played("SND_MoveConveyor"), 1);
}

TEST_F(StillBoardTest, AStoneThatWrapsWhileItBouncesKeepsItsShape) {
  board.open(pattern({"1 2 3 4", "20 21 22 23"}, {}, {"73 73 73 73"}));
  // This stone is on the last cell of the road, so it is the one that jumps to column 0, two
  // frames into its bounce.
  shown(board.stone({3, 0}))->smallMoveStoneVert();
  driver.step(2);
  runRoads();
  driver.step(40);
  EXPECT_EQ(BoardCheck::faultOfPictures(), "");
}

TEST_F(StillBoardTest, AColourPlatformRepaintsOnceAMove) {
  board.open({.tiles = {"3 3 2 3 2", "2 5 2 2 1", "1 4 1 5 4", "2 3 4 1 5", "1 2 2 5 5"},
              .backs = {"0 0 0 0 0", "0 0 0 0 0", "0 0 0 0 0", "0 0 0 0 0", "0 0 0 70 0"},
              .columns = {4, 5, 6, 4, 1},
              .others = {{70, 3, 4, 2}}});
  board.play({0, 2}, {0, 3});
  EXPECT_EQ(board.stone({3, 4})->type, 5) << "after a refused swap";
  // The swap lines up three 2s in row 1. Then the platform turns the 5 at 3,4 into a 2, the last
  // row reads 1 2 2 2 5, and that line goes too. The 1 that lands on the platform afterwards stays
  // a 1, which shows that the cascade brought no second painting.
  board.play({0, 1}, {1, 1});
  EXPECT_EQ(board.rows(), (Rows{"3 5 6 4 2", "5 5 6 4 1", "1 3 2 3 4", "2 4 1 5 5", "1 3 4 1 5"}));
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

// A 22 keeps its kind where it can: it becomes 25 on colour 6 and stays 22 on 3, but colour 7
// makes it a plain 7. The obstacles 12, 33, 13 and 56 turn into plain candies, while 41, 14, 9, 8,
// 16 and a gap are left alone.
TEST_F(StillBoardTest, WhatAPlatformMakesOfEachKind) {
  const struct {
    int stone, platform, becomes;
  } cases[] = {{1, 1, 1},   {6, 1, 1},  {1, 7, 7},  {7, 1, 1},   {22, 6, 25}, {22, 3, 22},
               {22, 7, 7},  {12, 1, 1}, {33, 1, 1}, {13, 1, 1},  {56, 1, 1},  {41, 1, 41},
               {14, 1, 14}, {9, 1, 9},  {8, 1, 8},  {-1, 1, -1}, {16, 1, 16}};
  for (const auto& [stone, platform, becomes] : cases) {
    BoardSetup setup = pattern({std::to_string(stone) + " . . .", ". . . ."}, {}, {"70 . . ."});
    setup.others = {{70, 0, 0, platform}};
    if (stone == 16) setup.objects = {{.id = 1, .type = 16, .dimensions = {1, 1}}};
    board.open(setup);
    repaint();
    EXPECT_EQ(board.stone({0, 0})->type, becomes) << stone << " on " << platform;
  }
}

// The line of 1s in columns 0 to 2 only makes the move count. It does not touch the 31 in column
// 5, so nothing but the platform can turn that into a candy, which then drops into the empty cell
// below.
TEST_F(StillBoardTest, AnObstacleThatIsRepaintedFalls) {
  BoardSetup setup = pattern({"1 1 . 1 13 31 13", ". . . . 13 200 13"}, {}, {". . . . . 70 ."});
  setup.others = {{70, 5, 0, 1}};
  board.open(setup);
  board.play({3, 0}, {2, 0});
  ASSERT_TRUE(board.stone({5, 1}));
  EXPECT_EQ(board.stone({5, 1})->type, 1);
}

TEST_F(StillBoardTest, AMarshmallowGrowsOnceAfterAMoveThatClearedNone) {
  BoardSetup setup = QuietBoard::setup();
  // The marshmallow in the corner has two neighbours. The 31 below it cannot be covered, so the
  // growth has to go to the booster at 3,0, which the move leaves in place.
  setup.tiles[0] = "1 2 3 41 56";
  setup.tiles[1] = "3 4 5 1 31";
  board.open(setup);
  refusedSwap();
  EXPECT_EQ(countOfType(56), 1);
  move();
  EXPECT_EQ(countOfType(56), 2);
  EXPECT_EQ(board.stone({3, 0})->type, 56);
  EXPECT_EQ(played("SND_BombLine"), 0) << "the booster is swallowed";

  setup.tiles[3] = "56 3 5 2 1";
  // Column 0 now loses two stones, the 4 and the marshmallow above it. Two new 1s on top of the 1
  // that is there would make a line of their own.
  setup.columns.clear();
  board.open(setup);
  move();
  // The one sound is still that of the first board.
  EXPECT_EQ(played("SND_ZephyrCover"), 1) << "one is cleared, so the other rests";
}

// Every neighbour of the two marshmallows but one is ruled out for a reason of its own: a nut, a
// lock, a conveyor, colour platforms and a gap. That leaves the stone at 4,1, to the right of the
// marshmallow at 3,1.
TEST_F(StillBoardTest, AMarshmallowCoversOnlyLooseStonesOnPlainCells) {
  BoardSetup setup = pattern({". 14 . -1 .", ". 56 . 56 .", ". . . . ."}, {". . . . .", "51 . . . ."},
                             {". . . -1 .", ". . 71 . .", ". 70 . 70 ."});
  setup.others = {{70, 1, 2, 1}, {70, 3, 2, 1}};
  board.open(setup);
  // Several draws, since a single one could hit the right stone by luck.
  for (int draw = 0; draw < 10; ++draw) {
    const auto growth = ZephyrTilesManager::getTileToCreateNewZephyr();
    ASSERT_TRUE(growth);
    EXPECT_EQ(growth->target, board.stone({4, 1}));
    EXPECT_EQ(ZephyrTilesManager::getCreationDir(*growth->parent, *growth->target), "right");
  }
  board.stone({4, 1})->setLockCount(1);
  EXPECT_FALSE(ZephyrTilesManager::getTileToCreateNewZephyr());
}

}  // namespace
