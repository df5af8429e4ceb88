/*
 * Tests how taps, drags and swipes turn into moves: which pairs may change places, when a move is
 * counted, and when the board does not listen. Input goes in through the board helper or the
 * driver's pointer, and the results are read from the move count, the sounds, the rows and the two
 * stones that the tile changer holds. A counted move shows at once, but the rows are final only
 * after settle().
 */
#include <numbers>

#include "QuietBoard.h"
#include "hud/GameMenu.h"
#include "platform/base/Clock.h"
#include "play/LevelBase.h"
#include "play/LevelShower.h"
#include "play/TileChanger.h"

namespace {

class SwapTest : public BoardTest {
 protected:
  static int moves() { return level()->doneMoveCount(); }
  static bool isSwapping() { return level()->tileChanger->firstSwap; }
  static Ref<StoneBase> selected() { return level()->tileChanger->firstStone; }
  // A tap and a swipe that would both count on an open board.
  bool isDeaf() {
    // This is a probe that acts: on a board that listens it selects a stone and starts a swap, so
    // it must not be called where a later step needs an untouched board. It uses column 4, away
    // from the cells of the quiet board's move.
    const auto before = selected();
    const bool wasSwapping = isSwapping();
    const Rows rows = board.rows();
    level()->_level->pressStoneHandler(nullptr, {4, 0});
    level()->_level->tilesSwipeHandler(nullptr, {TurnInfo{4, 1}, TurnInfo{4, 2}});
    return selected() == before && isSwapping() == wasSwapping && board.rows() == rows;
  }
};

TEST_F(SwapTest, WithoutALineOnlySomePairsAreAMove) {
  const struct {
    int first, second;
    bool counts;
  } pairs[] = {{40, 2, true},  {1, 41, true},  {42, 2, true}, {43, 2, true},   {1, 44, true},
               {1, 1, true},   {3, 9, true},   {9, 3, true},  {21, 21, true},  {1, 2, false},
               {44, 9, false}, {9, 44, false}, {9, 9, false}, {14, 14, false}, {14, 2, false}};
  // Pairs listed both ways show that the order does not matter: 3 with 9 counts like 9 with 3, and
  // 44 with 9 is refused like 9 with 44.
  for (const auto& [first, second, counts] : pairs) {
    SCOPED_TRACE(std::to_string(first) + " with " + std::to_string(second));
    board.open(QuietBoard::startingWith(first, second));
    const Rows before = board.rows();
    // Sounds add up over all the boards of this loop, so only the difference belongs to this pair.
    const int refusals = played("BadMoveS");
    board.play({0, 0}, {1, 0});
    EXPECT_EQ(moves(), counts ? 1 : 0);
    EXPECT_EQ(played("BadMoveS") - refusals, counts ? 0 : 1);
    EXPECT_EQ(board.rows() != before, counts);
    EXPECT_TRUE(board.takesInput());
    // A refused pair has to be back in its cells in the picture too, not just in the grid.
    driver.step(10);
    EXPECT_EQ(board.misplacedStones(), "");
  }
}

// The swap makes 4 4 4 in row 2. After the fall the top row is 2 3 3 3 3, and this line of four
// leaves a 41 at 2,0. The listener must hear one move only, with the 4s swapped but still there.
TEST_F(SwapTest, AMoveWithACascadeCountsOnceBeforeAnyStoneGoes) {
  board.open({.tiles = {"3 4 5 3 3", "1 5 1 5 2", "4 4 2 5 1", "2 5 4 3 1", "2 3 4 2 2"},
              .columns = {2, 3, 3, 2, 2}});
  std::vector<Rows> counted;
  level()->_level->onDoMove.addListener([&] { counted.push_back(board.rows()); });
  board.swipe({2, 2}, {2, 3});
  board.strip("swap", 18, 4);
  board.settle();
  EXPECT_EQ(board.rows(), (Rows{"2 3 41 2 2", "3 4 5 5 2", "1 5 1 5 1", "2 5 2 3 1", "2 3 4 2 2"}));
  EXPECT_THAT(counted,
              testing::ElementsAre(Rows{"3 4 5 3 3", "1 5 1 5 2", "4 4 4 5 1", "2 5 2 3 1", "2 3 4 2 2"}));
  EXPECT_EQ(level()->movesLeft(), 19);
}

TEST_F(SwapTest, TapsSelectAndSwapWhenTheFingerIsLifted) {
  board.open(QuietBoard::setup());
  board.tap({1, 4});
  board.tap(QuietBoard::FROM);  // too far: it becomes the selection
  // A second tap on a plain candy keeps it selected, unlike one on a booster, which fires it.
  board.tap(QuietBoard::FROM);
  EXPECT_EQ(selected(), board.stone(QuietBoard::FROM));

  const Point neighbour = board.placeOf(QuietBoard::TO);
  driver.down(neighbour.x, neighbour.y);
  // Pressing alone must not swap, because the finger may still go on to drag this stone.
  EXPECT_FALSE(isSwapping());
  driver.up();
  EXPECT_TRUE(isSwapping());
  board.settle();
  EXPECT_EQ(moves(), 1);
}

TEST_F(SwapTest, ASecondTapFiresABoosterAsAMove) {
  board.open(QuietBoard::startingWith(TilesInfo::TILE_NOCOLOR_HOR_ARROW, 2));
  const auto arrow = board.stone({0, 0});
  board.tap({0, 0});
  EXPECT_EQ(moves(), 0);
  board.tap({0, 0});
  EXPECT_EQ(moves(), 1);
  board.settle();
  EXPECT_NE(board.stone({0, 0}), arrow);
  // The move was counted without a swap, so the sound of one must be missing.
  EXPECT_EQ(played("ChangeTilesS"), 0);
}

TEST_F(SwapTest, ADragSwipesOnlyAlongARowOrColumn) {
  const Cell start{2, 2};
  // The finger's place is reckoned from the start cell and not from its last place. As y grows
  // downwards, 90 degrees is down: it leads from 2,2 to 2,3.
  const auto drag = [&](double degrees) {
    const double length = 26 * Main::scaleX, angle = degrees * std::numbers::pi / 180;
    const Point from = board.placeOf(start);
    driver.move(from.x + length * std::cos(angle), from.y + length * std::sin(angle));
    driver.step();
  };
  const struct {
    std::vector<double> degrees;
    // In the last case the finger stays down after the slanted 45 degrees, and turning to 20 still
    // swipes to the right.
    Cell reaches;
  } drags[] = {{{0}, {3, 2}},   {{90}, {2, 3}}, {{180}, {1, 2}},
               {{270}, {2, 1}}, {{45}, start},  {{45, 20}, {3, 2}}};
  board.open(QuietBoard::setup());
  const auto stone = board.stone(start);
  for (const auto& [degrees, reaches] : drags) {
    driver.down(board.placeOf(start).x, board.placeOf(start).y);
    for (const double angle : degrees) drag(angle);
    // Read while the swap is under way. None of these swaps makes a line, so the stone is back at
    // the start for the next drag.
    EXPECT_EQ(stone->coordinats(), reaches) << degrees.back();
    driver.up();
    board.settle();
    level()->tileChanger->setFirstSecStonesToNull();
  }
}

TEST_F(SwapTest, TheBoardIsDeafInTheOpeningDuringAMoveAndWithoutMoves) {
  BoardSetup setup = QuietBoard::setup();
  setup.moves = 1;
  board.enter(setup);
  const auto openingEnds = countOf(level()->levelShower->showingEndedEvent);
  int framesAfterOpening = 0;
  // The signal's count is added in each frame: 0 until the opening has ended, then 1, so this
  // counts frames from the signal on. The limit of 100 ends the loop if input is never taken.
  for (; !board.takesInput() && framesAfterOpening < 100; framesAfterOpening += *openingEnds) {
    ASSERT_TRUE(isDeaf());
    driver.step();
  }
  EXPECT_NEAR(framesAfterOpening, 60, 2);

  board.swipe(QuietBoard::FROM, QuietBoard::TO);
  // Either a board that listens or the coming defeat ends the wait, so the next line checks which
  // it was.
  ASSERT_TRUE(driver.until([&] { return !isDeaf() || level()->isPreDefeated; }));
  EXPECT_TRUE(level()->isPreDefeated);
  EXPECT_TRUE(isDeaf());
}

TEST_F(SwapTest, WhatCannotMoveIsNeitherSelectedNorSwiped) {
  BoardSetup setup = QuietBoard::startingWith(1, TilesInfo::TILE_COOKIES_TWO);
  setup.specials = {"51 0 0 0 0"};
  board.open(setup);
  for (const Cell cell : {Cell{0, 0}, Cell{1, 0}}) {
    board.tap(cell);
    board.swipe(cell, {cell.col, 1});
    EXPECT_EQ(selected(), nullptr);
  }
  EXPECT_EQ(played("ChangeTilesS"), 0);
}

}  // namespace
