/*
 * Lays red candies in known shapes and compares the weights of the matches that the solver finds,
 * in the order it gives them. The number of weights tells whether touching candies were joined
 * into one match or kept apart, and their values tell how much each match counts. Later tests
 * change single stones through the solver, by counter, lock, bubble, cover or kind, and search
 * again on the same board.
 */
#include <gtest/gtest.h>

#include "support/Boards.h"

namespace {

std::vector<int> weightsOf(const Solver& solver) {
  std::vector<int> weights;
  for (const Match& match : solver.lookForMatches()) weights.push_back(match.weight);
  return weights;
}

// Takes the column and row of the top left cell, then the size; cells come row by row.
std::vector<Cell> block(int col, int row, int width, int height) {
  std::vector<Cell> cells;
  for (int y = row; y < row + height; ++y) {
    for (int x = col; x < col + width; ++x) cells.push_back({x, y});
  }
  return cells;
}

std::vector<Cell> operator+(std::vector<Cell> a, const std::vector<Cell>& b) {
  a.insert(a.end(), b.begin(), b.end());
  return a;
}

}  // namespace

TEST(MatchFinder, JoinsWhatTouchesAndKeepsLongTwinsApart) {
  // One weight means one joined match, two mean separate ones: the 2 x 3 block gives {6}, while
  // the eight cells of 2 x 4 give {4, 4}.
  const struct {
    const char* name;
    std::vector<Cell> red;
    std::vector<int> weights;
  } cases[] = {
      {"two", block(3, 3, 2, 1), {}},
      {"line at the edge", block(6, 7, 3, 1), {3}},
      {"L", block(0, 0, 3, 1) + block(0, 1, 1, 2), {5}},
      {"T", block(2, 2, 3, 1) + block(3, 3, 1, 2), {5}},
      {"square", block(7, 6, 2, 2), {4}},
      {"2 x 3", block(2, 2, 2, 3), {6}},
      {"3 x 3", block(2, 2, 3, 3), {9}},
      {"2 x 4", block(2, 2, 4, 2), {4, 4}},
      {"fours two rows apart", block(2, 0, 4, 1) + block(2, 2, 4, 1), {4, 4}},
      {"shifted fours", block(0, 0, 4, 1) + block(1, 1, 4, 1), {4, 4}},
      {"line with a square at its end", block(2, 2, 3, 1) + block(4, 3, 2, 1) + block(5, 2, 1, 1), {6}},
      {"line over a square", block(2, 2, 3, 1) + block(3, 3, 2, 1), {5}},
  };
  for (const auto& test : cases) EXPECT_EQ(weightsOf(redCandiesOn(test.red)), test.weights) << test.name;
}

TEST(MatchFinder, PutsHeavyMatchesFirst) {
  Solver& solver = redCandiesOn(block(0, 0, 3, 1) + block(0, 7, 5, 1) + block(6, 3, 2, 2));
  EXPECT_EQ(weightsOf(solver), (std::vector{5, 4, 3}));
  // A counter of 3 adds 2 to the weight, so the line of three rises from 3 to 5 and moves ahead of
  // the square.
  solver.getStone(1, 0)->setTileCounter(3);
  EXPECT_EQ(weightsOf(solver), (std::vector{5, 5, 4}));
}

// Twins forbid squares at first; those elsewhere on the board are found all the same.
TEST(MatchFinder, FindsSquaresBesideTwins) {
  Solver& solver = redCandiesOn(block(0, 0, 4, 2));
  // The squares of kinds 7 and 8 stand side by side in rows 5 and 6; with the two red rows of four
  // that makes four matches of weight 4.
  for (const Cell cell : block(0, 5, 2, 2)) solver.getStonePnt(cell)->type = 7;
  for (const Cell cell : block(2, 5, 2, 2)) solver.getStonePnt(cell)->type = 8;
  EXPECT_EQ(weightsOf(solver), (std::vector{4, 4, 4, 4}));
}

TEST(MatchFinder, KnowsWhatGoesIntoAMatch) {
  const auto t = block(2, 2, 3, 1) + block(3, 3, 1, 2);
  Solver& locked = redCandiesOn(t);
  // Lock and bubble leave a stone in its match, but a zephyr on the middle stone splits the line
  // into two single candies.
  locked.getStone(3, 2)->setLockCount(1);
  EXPECT_EQ(weightsOf(locked), (std::vector{5}));

  const auto line = block(2, 2, 3, 1);
  Solver& bubbled = redCandiesOn(line);
  bubbled.getStone(3, 2)->setBubbleCount(1);
  EXPECT_EQ(weightsOf(bubbled), (std::vector{3}));
  Solver& covered = redCandiesOn(line);
  covered.getStone(3, 2)->setZephyrCount(1);
  EXPECT_TRUE(covered.lookForMatches().empty());
  for (const int type : {9, 11, 12, 14, 15, 16, 31, 40, 44, 56, -1}) {
    Solver& solver = redCandiesOn({});
    for (const Cell cell : line) solver.getStonePnt(cell)->setParams(type, cell.col, cell.row);
    EXPECT_TRUE(solver.lookForMatches().empty()) << type;
  }
  // Three empty cells or three holes in a row are equal codes too, and must not count as a line.
  EXPECT_TRUE(boardOf({"200 200 200", "-1 -1 -1"}).lookForMatches().empty());
}
