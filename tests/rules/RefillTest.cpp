/*
 * Tests where new stones come from: the refill of the top row, the first deal of a board and the
 * shuffle. Most refill tests use a single open row over holes, so stones cannot fall and each
 * refill shows directly what was drawn. Rules for timed kinds keep their counts in the solver from
 * one refill to the next, so the order of the calls within a test matters. Where the state of the
 * game plays a part, a test level is attached to the solver.
 */
#include <gmock/gmock.h>

#include "platform/data/Numbers.h"
#include "support/Boards.h"

using testing::ElementsAre;

namespace {

// An empty row of columns over a row of holes: every new stone enters at the top.
Solver& emptyRow(int columns, const std::vector<ContiniusTiles>& rules,
                 const std::vector<ColumnColors>& lists = {}) {
  EditingLevelData level;
  level.colors = {1, 2, 3, 4};
  level.colColors = lists;
  level.contTiles = rules;
  level.tilesArr = {std::vector<int>(columns, 200), std::vector<int>(columns, -1)};
  Solver& solver = Solver::getInstance();
  // The solver is shared by the tests, so a level attached by an earlier one must go before the
  // new board is set up.
  solver.level.reset();
  solver.init(level);
  solver.setRandCountForDropDownTiles();
  return solver;
}

// Takes every stone of the top row off, or only those that `isTaken` names, and lets new ones come.
std::vector<int> refill(
    Solver& solver, bool (*isTaken)(int type) = [](int) { return true; }) {
  // The place in the result equals the column only if the whole row was empty; with a filter the
  // stones that stay are left out.
  for (int col = 0; col < solver.horLen(); ++col) {
    if (solver.getStone(col, 0) && isTaken(solver.getStone(col, 0)->type)) solver.putStone(col, 0, nullptr);
  }
  std::vector<int> types;
  for (const auto& stone : solver.createNewTileInFirstRow()) types.push_back(stone->type);
  return types;
}

}  // namespace

TEST(Refill, NutsWaitForEachOther) {
  // Two nuts in all, one at a time. The first one blocks the second while it stays on the board;
  // once it is taken off the second comes, and then none are left.
  Solver& solver = emptyRow(4, {{.type = 14, .totalCount = 2, .maxOnStage = 1}});
  const auto nuts = [](const std::vector<int>& types) { return std::ranges::count(types, 14); };
  EXPECT_EQ(refill(solver)[0], 14);
  EXPECT_EQ(nuts(refill(solver, [](int type) { return type != 14; })), 0);
  EXPECT_EQ(refill(solver)[0], 14);
  EXPECT_EQ(nuts(refill(solver)), 0);
}

TEST(Refill, TimedKindsComeAtTheirInterval) {
  std::vector<int> nuts =
      refill(emptyRow(9, {{.type = 14, .totalCount = 9, .minMoves = 3, .maxOnStage = 9}}));
  // Three other stones come before each nut, so in nine columns the nuts fall on 3 and 7.
  for (int i = 0; i < 9; ++i) EXPECT_EQ(nuts[i] == 14, i % 4 == 3) << i;

  // Jars only in the columns that list them, every second stone there.
  const ContiniusTiles jars{.type = 9, .minMoves = 1, .maxMoves = 1};
  // Columns 0 and 2 list jars, so two stones count per refill: the one in column 0 is the stone
  // between, and the one in column 2 is the jar. Column 3 has no list and gets none.
  Solver& solver = emptyRow(4, {jars}, {{0, {1, 2, 9}}, {1, {1, 2, 3}}, {2, {9}}});
  for (int i = 0; i < 10; ++i) {
    const auto types = refill(solver);
    EXPECT_NE(types[0], 9);
    EXPECT_NE(types[1], 9);
    EXPECT_EQ(types[2], 9);
    EXPECT_NE(types[3], 9);
  }
}

TEST(Refill, BubblesComeOnEligibleStonesOnly) {
  Solver& solver =
      emptyRow(9, {{.type = 57, .totalCount = 10, .minMoves = 2, .maxMoves = 2, .maxOnStage = 3}});
  const auto level = std::make_shared<TestLevel>();
  solver.level = level;
  const auto bubbles = [&] {
    std::vector<int> columns;
    refill(solver);
    for (int col = 0; col < 9; ++col) {
      if (solver.getStone(col, 0)->bubbleCount() > 0) columns.push_back(col);
    }
    return columns;
  };
  // The first bubble comes at column 2 and then every second stone has one, until the limit of
  // three on the board is reached before column 8.
  EXPECT_THAT(bubbles(), ElementsAre(2, 4, 6));
  // Of the ten bubbles nine are now gone, so one more may come, although the limit on the board
  // would allow three.
  level->freed = 9;
  EXPECT_EQ(bubbles().size(), 1u);
  level->freed = 10;
  EXPECT_TRUE(bubbles().empty());
}

TEST(Refill, ALessonNamesTheFirstStones) {
  Solver& solver = emptyRow(4, {});
  // Six stones are named and the row takes four, so the last two are still waiting for the next
  // refill.
  solver.setupGrid({}, {4, 3, 2, 1, 4, 4});
  EXPECT_THAT(refill(solver), ElementsAre(4, 3, 2, 1));
  EXPECT_EQ(refill(solver)[1], 4);
}

TEST(Refill, DrawsEndWhateverTheListsHold) {
  const ContiniusTiles jars{.type = 9, .minMoves = 5, .maxMoves = 5};
  Solver& solver = emptyRow(4, {jars}, {{0, {9}}});
  // The only kind listed for column 0 is the jar, which has to wait for its interval, so the draw
  // falls back on the level's colors 1 to 4.
  for (int i = 0; i < 50; ++i) EXPECT_LE(solver.getStoneTypeByCol(0), 4);
  // Without any ordinary color in the level, the draw falls back on 1 to 6. Two colors are too few
  // and throw, and a board without stones gives no random stone.
  solver.colors = {9, 9, 9};
  for (int i = 0; i < 50; ++i) EXPECT_LE(solver.getStoneTypeByCol(0), 6);
  solver.colors = {1, 2};
  EXPECT_THROW(solver.getStoneType(), std::exception);
  EXPECT_FALSE(boardOf({"200 200", "200 200"}).getRandomStone());
}

TEST(Refill, RandomStonesComeLessOftenFromTheFirstRowAndColumn) {
  const Solver& solver = boardOf({"1 2 200", "3 4 200"});
  std::map<int, int> counts;
  seedRandom(3);
  for (int i = 0; i < 9000; ++i) ++counts[solver.getRandomStone()->type];
  // The first row and the first column each halve the chance, giving shares of 1, 2, 2 and 4 in 9.
  // Draws must still end on a stone although a third of the cells are empty.
  EXPECT_NEAR(counts[1], 1000, 150);
  EXPECT_NEAR(counts[2], 2000, 150);
  EXPECT_NEAR(counts[3], 2000, 150);
  EXPECT_NEAR(counts[4], 4000, 200);
}

TEST(Refill, AfterTheWinAnyColorComes) {
  Solver& solver = emptyRow(4, {}, {{0, {1}}});
  const auto level = std::make_shared<TestLevel>();
  solver.level = level;
  // While the game runs, the column's own list decides, and it holds nothing but 1.
  EXPECT_EQ(solver.getStoneTypeByCol(0), 1);
  level->isDone = true;
  std::map<int, int> counts;
  seedRandom(3);
  for (int i = 0; i < 20000; ++i) ++counts[solver.getStoneTypeByCol(0)];
  for (int color = 1; color <= 6; ++color) {
    // The colors at both ends come half as often as those between: 2 x 2000 + 4 x 4000 = 20000.
    EXPECT_NEAR(counts[color], color == 1 || color == 6 ? 2000 : 4000, 300) << color;
  }
}

TEST(Refill, StonesEnterBelowHolesThatNothingCanPass) {
  Solver& solver = boardOf({"-1 -1 -1 1 13 -1 13 -1", "200 200 200 200 200 200 200 200"});
  std::vector<int> open;
  for (int col = 0; col < 8; ++col) {
    if (solver.isCanCreateTileInThisPos(col, 1)) open.push_back(col);
  }
  // A hole above is not enough: columns 2 and 5 have one too and stay closed, like those with a
  // stone above.
  EXPECT_THAT(open, ElementsAre(0, 1, 7));
}

TEST(FirstBoard, HasNoMatchButAMove) {
  EditingLevelData level;
  level.colors = {1, 2, 3, 4, 5};
  level.colColors = {{4, {1, 2, 3}}};
  level.tilesArr = StoneGrid::createEmptyArr(9, 8);
  Solver& solver = Solver::getInstance();
  solver.level.reset();
  for (int i = 0; i < 200; ++i) {
    solver.init(level);
    solver.setupGrid();
    ASSERT_TRUE(solver.lookForMatches().empty());
    ASSERT_TRUE(solver.lookForPossibles());
    // Column 4 has a list of its own, which must hold for the first deal as well.
    for (int row = 0; row < 8; ++row) ASSERT_LE(solver.getStone(4, row)->type, 3);
  }

  // Stones that the level itself places are kept even if they match, so this line of three must be
  // the one match on the board.
  for (int col = 3; col < 6; ++col) level.tilesArr[4][col] = 2;
  solver.init(level);
  solver.setupGrid();
  ASSERT_EQ(solver.lookForMatches().size(), 1);
  EXPECT_TRUE(solver.lookForMatches()[0].has({4, 4}));
}

TEST(FirstBoard, NothingStartsOnABasketThatWantsIt) {
  EditingLevelData level;
  level.colors = {1, 2, 3, 4, 5};
  level.tilesArr = StoneGrid::createEmptyArr(5, 5);
  for (int col = 1; col < 4; ++col) level.tilesArr[4][col] = 11;
  const SpecialElemsTask basket{
      .id = 1, .indx = 0, .type = 11, .pos = {1, 4}, .dimensions = {3, 1}, .elementTasks = {{1, 9}, {2, 9}}};
  Solver& solver = Solver::getInstance();
  for (int i = 0; i < 50; ++i) {
    solver.init(level);
    solver.setupGrid({basket});
    // The basket wants 1 and 2, so the cells right above it must start with something else.
    for (int col = 1; col < 4; ++col) ASSERT_GE(solver.getStone(col, 3)->type, 3);
  }
}

TEST(Shuffle, DealsWhatCanMoveAndGivesUpWithADefeat) {
  Solver& solver = boardOf({"1 2 3 4 -1", "3 4 5 6 14", "5 6 1 2 13", "1 2 3 4 12"});
  solver.getStone(0, 0)->setLockCount(1);
  solver.getStone(1, 0)->setBubbleCount(1);
  // The references are kept to tell later whether the very same stones are still there, and not
  // just equal ones.
  const Ref<StoneBase> locked = solver.getStone(0, 0), bubble = solver.getStone(1, 0),
                       nut = solver.getStone(4, 1);
  const auto level = std::make_shared<TestLevel>();
  solver.level = level;
  solver.makeTilesShuffle();
  EXPECT_TRUE(solver.lookForMatches().empty());
  EXPECT_TRUE(solver.lookForPossibles());
  EXPECT_EQ(solver.getStone(0, 0), locked);
  EXPECT_EQ(solver.getStone(4, 1), nut);
  // The stone under the bubble may be moved, but it must know its new cell and keep its bubble.
  EXPECT_EQ(solver.getStonePnt(bubble->coordinats()), bubble);
  EXPECT_EQ(bubble->bubbleCount(), 1);
  solver.calculateTilesCount();
  // These are the counts of the board above, so the shuffle has rearranged the candies without
  // changing their colors.
  for (const auto& [type, count] : {std::pair(1, 3), {2, 3}, {3, 3}, {4, 3}, {5, 2}, {6, 2}}) {
    EXPECT_EQ(solver.frontElemsCount[type], count) << type;
  }
  EXPECT_EQ(level->defeats, 0);

  // Three equal candies in a single row match in any order, so no deal can succeed. The board is
  // built on the same shared solver, which is why `solver` shuffles it.
  boardOf({"1 1 1 -1", "-1 -1 -1 -1"}).level = level;
  solver.makeTilesShuffle();
  EXPECT_EQ(level->defeats, 1);
}
