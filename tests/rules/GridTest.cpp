/*
 * Checks which stones the grid names around a blast, that stones live on once removed, and how the
 * board changes size. The blast lists have a fixed order, so they are compared as plain kinds.
 */
#include <gmock/gmock.h>

#include "support/Boards.h"

using testing::ElementsAre;

namespace {
// Kinds of the stones in order, 0 for none.
std::vector<int> kindsOf(const Stones& stones) {
  std::vector<int> kinds;
  for (const Ref<StoneBase>& stone : stones) kinds.push_back(stone ? stone->type : 0);
  return kinds;
}
}  // namespace

TEST(Grid, NamesWhatABlastShakes) {
  Solver& solver = boardOf({"1 2 3 4", "5 6 -1 1", "2 3 4 5", "6 12 1 2"});
  solver.getStone(0, 2)->setLockCount(1);
  // Takes the columns on both sides of column 1, left before right, from row 1 to the bottom. The
  // hole and the locked stone give empty places. Without the last argument the rows run from the
  // top down to row 1.
  EXPECT_THAT(kindsOf(solver.getMovableVerticalTiles(1, 1, 1)), ElementsAre(5, 0, 0, 4, 6, 1));
  EXPECT_THAT(kindsOf(solver.getMovableVerticalTiles(1, 1)), ElementsAre(1, 3, 5, 0));
  EXPECT_THAT(kindsOf(solver.getMovableHorizontalTiles(2, 0, 1)), ElementsAre(0, 0, 0, 1));
  EXPECT_THAT(kindsOf(solver.getMovableHorizontalTiles(1, 2)), ElementsAre(5, 6, 6, 0));
  EXPECT_THAT(kindsOf(solver.getNonNullMovableNeighbour(1, 1, false)), ElementsAre(1, 2, 3, 5, 3, 4));
  // The ring two cells away, clockwise: 4, 1, 5, 2 down the right side, then 1 and 6 along the
  // bottom. The 12 between them can't move and is skipped.
  EXPECT_THAT(kindsOf(solver.getNonNullMovableNeighbour(1, 1)), ElementsAre(4, 1, 5, 2, 1, 6));
}

// Whoever takes a stone off the board goes on using it.
TEST(Grid, AStoneOutlivesItsPlace) {
  Solver& solver = boardOf({"1 2", "3 4"});
  const auto& one = solver.getStone(0, 0);
  int sum = 0;
  solver.forEachStone([&](const Ref<StoneBase>& stone) {
    // Empties the cell whose stone is being visited, so the reference passed in must not be the
    // cell itself.
    solver.putStone(stone->col, stone->row, nullptr);
    sum += stone->type;
  });
  EXPECT_EQ(sum, 10);
  EXPECT_EQ(one->type, 1);
}

TEST(Grid, GrowsAndShrinksInTheEditor) {
  Solver& solver = boardOf({"1 2 3", "4 5 6"});
  solver.setHorLen(2);
  // The column returns empty, without its former stones.
  solver.setHorLen(3);
  solver.createBackTile(-1, 2, 0);
  solver.removeRow();
  solver.addRow();
  EXPECT_THAT(solver.tilesArray(), ElementsAre(ElementsAre(0, 0, 200), ElementsAre(200, 200, 200)));
  EXPECT_THAT(solver.backTilesArray(), ElementsAre(ElementsAre(0, 0, -1), ElementsAre(0, 0, 0)));
}
