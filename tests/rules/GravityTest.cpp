/*
 * Runs a single pass of falling on small boards and compares the result as text. In the rows 200
 * is an empty cell and 12 an obstacle.
 */
#include <gtest/gtest.h>

#include "rules/grid/MovingTilesManagerSec.h"
#include "rules/grid/TraceHelper.h"
#include "support/Boards.h"

TEST(Gravity, MovesEveryStoneByOneCellAPass) {
  const struct {
    const char* name;
    std::vector<std::string> before, after;
  } cases[] = {
      {"a run falls together", {"1", "2", "3", "200", "200"}, {"200", "1", "2", "3", "200"}},
      {"past an obstacle beside it", {"1 12", "2 200"}, {"200 12", "2 1"}},
      {"to the right first", {"12 1 12", "200 2 200"}, {"12 200 12", "200 2 1"}},
      {"from below an obstacle", {"12 12", "1 200", "2 200"}, {"12 12", "200 200", "2 1"}},
      {"not under a candy that will fall", {"12 1", "2 200", "3 200"}, {"12 200", "2 1", "3 200"}},
      {"a nut falls, a locked one stays", {"14 12", "200 200"}, {"200 12", "14 200"}},
  };
  for (const auto& test : cases) {
    Solver& solver = boardOf(test.before);
    MovingTilesManagerSec(solver).replaceTileDownOrSide();
    // Has to be taken before the next boardOf(), which fills the same shared board anew.
    const std::string after = TraceHelper::traceGrid(solver);
    EXPECT_EQ(after, TraceHelper::traceGrid(boardOf(test.after))) << test.name;
  }
}
