/*
 * Clears cells by hand and watches how the stones above come down. The stones are removed first
 * and the fall is started once, so a whole group drops as it would after a match. The tests then
 * measure times frame by frame, read the delays given to the stones, or wait for the report that
 * all moves are done.
 */
#include "PatternTest.h"
#include "board/stones/Stone.h"
#include "play/TileCreator.h"
#include "play/gravity/TileManagerSec.h"
#include "player/BoardCheck.h"

namespace {

using testing::DoubleNear;
using testing::ElementsAre;

constexpr double FRAME = 1.0 / 60;

class FallTest : public PatternTest {
 protected:
  static void drop(std::initializer_list<Cell> cleared) {
    for (const Cell cell : cleared) TileCreator::getInstance().removeStone(cell.col, cell.row);
    level()->tileManager->dropDownTiles();
  }
};

TEST_F(FallTest, StonesFallCellByCellAndTheBoardReportsOnce) {
  BoardSetup setup = pattern({". . . . 2", ". . . . 3", ". . . . 2", ". . . . 1", ". . . . 3"});
  setup.columns[4] = 1;
  board.open(setup);
  const auto reports = countOf(level()->tileManager->onAllTileMovesDone);
  const auto old = board.stone({4, 2});
  drop({{4, 3}, {4, 4}, {4, 5}});

  // The first new stone appears within the drop itself, at time 0; the loop only sees the later
  // ones.
  std::vector<double> created{0};
  double landed = 0, time = 0;
  for (auto top = board.stone({4, 0}); *reports == 0 && time < 1; top = board.stone({4, 0})) {
    EXPECT_EQ(handler().getActions(), 0) << "the three new ones are no match before they have landed";
    driver.step();
    time += FRAME;
    // The match of the new stones starts with the report and may change the top cell, so that
    // frame is not counted.
    if (board.stone({4, 0}) != top && *reports == 0) created.push_back(time);
    if (landed == 0 && !old->moving) landed = time;
  }
  EXPECT_THAT(created, ElementsAre(0, DoubleNear(0.13, FRAME), DoubleNear(0.26, 2 * FRAME)));
  // Three cells, from row 2 to row 5, at about 0.125 s each.
  EXPECT_NEAR(landed, 0.375, 3 * FRAME);
  EXPECT_NEAR(time, 0.39, 4 * FRAME);
  EXPECT_EQ(old, board.stone({4, 5}));
  EXPECT_GT(handler().getActions(), 0);
}

TEST_F(FallTest, NeighbouringColumnsStartAsAWave) {
  board.open(pattern({". . . .", ". . . .", ". . . ."}));
  drop({{0, 2}, {1, 2}, {2, 2}});
  const auto delayAt = [&](Cell cell) { return board.stone(cell)->animDelay; };
  EXPECT_EQ(delayAt({0, 1}), 0);
  // The values fit 0.01 times the column times the height above the cleared row, counted from one:
  // {1, 1} gives 1 * 2 * 0.01 = 0.02 and {2, 2} gives 2 * 1 * 0.01.
  EXPECT_DOUBLE_EQ(delayAt({1, 2}), 0.01);
  EXPECT_DOUBLE_EQ(delayAt({1, 1}), 0.02);
  EXPECT_DOUBLE_EQ(delayAt({2, 2}), 0.02);
}

TEST_F(FallTest, StonesSlideUnderAnObstacleUntilAllThatTheyCanReachIsFull) {
  BoardSetup setup = pattern({". . . . . .", ". 35 35 35 . .", ". . . . . .", ". . . . . .", ". . . . . ."});
  setup.columns.clear();
  setup.colors = {2, 3, 4, 5, 6};
  board.open(setup);
  const auto reports = countOf(level()->tileManager->onAllTileMovesDone);
  drop({{1, 2}, {2, 2}, {3, 2}, {1, 3}, {2, 3}, {3, 3}, {2, 4}});
  board.strip("slides", 12, 3);
  ASSERT_TRUE(driver.until([&] { return *reports > 0; }));
  for (const Cell cell : {Cell{1, 2}, {3, 2}, {1, 3}, {2, 3}, {3, 3}, {2, 4}}) EXPECT_TRUE(board.stone(cell));
  // Obstacles stand above this cell and on both its upper diagonals, so nothing can fall or slide
  // in.
  EXPECT_FALSE(board.stone({2, 2}));
  board.settle();
  driver.step(30);
  EXPECT_EQ(BoardCheck::faultOfGrid() + BoardCheck::faultOfPictures(), "");
}

}  // namespace
