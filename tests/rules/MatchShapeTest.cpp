/*
 * Checks how a match is given its shape and where the booster made from it appears. The first two
 * tests hand a list of cells to the matches manager, which writes the best shape into the match,
 * or none. The last test keeps one line of four and changes the swapped stones, the cells already
 * taken and the locks, to see how the choice of the cell falls back step by step.
 */
#include <gtest/gtest.h>

#include "support/Boards.h"

namespace {
// Gives no shape when the cells form none. `doubles` is what the first stone counts beyond itself,
// so 1 sets its counter to 2.
std::optional<MatchFormData> shapeOf(const std::vector<Cell>& cells, int doubles = 0) {
  Solver& solver = redCandiesOn(cells);
  if (doubles > 0) solver.getStonePnt(cells[0])->setTileCounter(1 + doubles);
  OneMatchData match;
  match.coordinates = cells;
  solver.matchesMan.getMaxSimpleForm(match);
  return match.matchForm;
}
}  // namespace

TEST(MatchShape, WeighsTheHeaviestShape) {
  // A double adds to lines and corners, 3 + 1 = 4, but a square stays at 4 even with a triple in
  // it. In the last case a line and a square both reach 4, and the line wins.
  const struct {
    const char* name;
    std::vector<Cell> cells;
    int doubles;
    MatchFormData::Form form;
    int count;
  } cases[] = {
      {"three", {{0, 0}, {1, 0}, {2, 0}}, 0, MatchFormData::FORM_LINE, 3},
      {"three with a double", {{0, 0}, {1, 0}, {2, 0}}, 1, MatchFormData::FORM_LINE, 4},
      {"five", {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}}, 0, MatchFormData::FORM_LINE, 5},
      {"L", {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {0, 2}}, 0, MatchFormData::FORM_L, 5},
      {"L with a double", {{0, 0}, {1, 0}, {2, 0}, {0, 1}, {0, 2}}, 1, MatchFormData::FORM_L, 6},
      {"T", {{0, 0}, {1, 0}, {2, 0}, {1, 1}, {1, 2}}, 0, MatchFormData::FORM_T, 5},
      {"square with a triple", {{0, 0}, {1, 0}, {0, 1}, {1, 1}}, 2, MatchFormData::FORM_QUAD, 4},
      {"four over two", {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {0, 1}, {1, 1}}, 0, MatchFormData::FORM_LINE, 4},
  };
  for (const auto& test : cases) {
    const auto shape = shapeOf(test.cells, test.doubles);
    ASSERT_TRUE(shape) << test.name;
    EXPECT_EQ(shape->form, test.form) << test.name;
    EXPECT_EQ(shape->count, test.count) << test.name;
  }
  EXPECT_FALSE(shapeOf({{0, 0}, {1, 0}}));
}

TEST(MatchShape, EndsWhereAnotherMatchHasTakenAStone) {
  OneMatchData match;
  for (int col = 0; col < 6; ++col) match.coordinates.push_back({col, 0});
  Solver& solver = redCandiesOn(match.coordinates);
  // The gap splits the six into three on the left and two on the right, so the shape counts 3.
  solver.putStone(3, 0, nullptr);
  solver.matchesMan.getMaxSimpleForm(match);
  EXPECT_EQ(match.matchForm->count, 3);
}

TEST(MatchShape, TheBoosterStandsWhereThePlayerSwapped) {
  Solver& solver = redCandiesOn({{0, 0}, {1, 0}, {2, 0}, {3, 0}});
  const Stones line = MatchesManager::getVecStonesByCoord({{0, 0}, {1, 0}, {2, 0}, {3, 0}});
  const Ref<StoneBase> other = solver.getStone(2, 1), far = solver.getStone(7, 7);
  std::vector<StoneInfo> taken;
  // Gives the column of the new booster, or -1 if there is no place for it. `taken` is captured by
  // reference, so the changes made to it below take effect here.
  const auto columnFor = [&](const Ref<StoneBase>& first, const Ref<StoneBase>& second,
                             const Stones& stones) {
    const auto info = solver.matchesMan.getBoosterCreationInfo(stones, first, second, taken, 41);
    return info ? info->col : -1;
  };
  // A swapped stone that lies in the line decides the place, whether it was the first or the
  // second one.
  EXPECT_EQ(columnFor(line[2], other, line), 2);
  EXPECT_EQ(columnFor(other, line[3], line), 3);
  EXPECT_EQ(columnFor(line[1], line[0], {line[0], line[1]}), 1) << "a merging pair";
  EXPECT_EQ(columnFor(nullptr, nullptr, line), 1) << "a cascade";
  // Neither swapped stone is in the line, so the choice is the same as in a cascade.
  EXPECT_EQ(columnFor(other, far, line), 1) << "a match far from the swap";

  // Another booster already claims column 1, so the next stone of the line gets this one.
  taken = {StoneInfo{.col = 1, .row = 0}};
  EXPECT_EQ(columnFor(nullptr, nullptr, line), 2);
  taken.clear();
  for (const int col : {1, 2, 3}) line[col]->setLockCount(1);
  EXPECT_EQ(columnFor(nullptr, nullptr, line), 0) << "the only one that can move";
  // With all four stones locked no place is left.
  line[0]->setLockCount(1);
  EXPECT_EQ(columnFor(nullptr, nullptr, line), -1);
}
