/*
 * Tests the search for possible moves, which works with patterns, against the search for matches,
 * which looks at a board after the swap. Small boards written by hand pin down what counts as a
 * move, how a move is described and which one is offered as a hint. The last test deals random
 * boards and tries all pairs of neighbours on them: both searches must agree about each pair and
 * about whether the board has a move at all.
 */
#include <gmock/gmock.h>

#include "basics/MathUtils.h"
#include "platform/data/Numbers.h"
#include "rules/grid/TraceHelper.h"
#include "rules/matches/MatchFinder.h"
#include "rules/matches/PossiblesSolver.h"
#include "support/Boards.h"
#include "support/FromOutside.h"

using Info = PossibleMatchInfo;

namespace {

// Repeating a code makes it likelier: 7 stands three times among the 34 codes below. Both bounds
// of the draw are inclusive, hence the - 1, and the list must not be empty.
int pick(std::initializer_list<int> codes) {
  return codes.begin()[MathUtils::getRandomInt(0, int(codes.size()) - 1)];
}

// A board of any size with every kind of cell that levels hold, dealt until nothing on it matches.
Solver& randomBoard() {
  EditingLevelData level;
  // The bound is drawn again on each pass, so colors 1 to 3 are sure to come, while 4, 5 and 6
  // come ever more rarely.
  for (int color = 1; color <= MathUtils::getRandomInt(3, 6); ++color) level.colors.push_back(color);
  const int columns = MathUtils::getRandomInt(4, 9), rows = MathUtils::getRandomInt(4, 8);
  // Drawn once per board, so that some boards are almost plain and others crowded.
  const int strange = MathUtils::getRandomInt(0, 40), covered = MathUtils::getRandomInt(0, 40);  // percent
  const auto chance = [](int percent) { return MathUtils::getRandomInt(0, 99) < percent; };
  level.tilesArr = level.specTilesArr = StoneGrid::createEmptyArr(columns, rows);
  for (int row = 0; row < rows; ++row) {
    for (int col = 0; col < columns; ++col) {
      if (chance(strange)) {
        level.tilesArr[row][col] =
            pick({7,  7,  7,  8,  9,  9,  11, 12, 13, 14, 15, 16, 20, 21, 22, 23,  24,
                  25, 31, 32, 33, 34, 35, 40, 41, 42, 43, 44, 56, 56, -1, -1, 200, 200});
      }
      if (chance(covered)) level.specTilesArr[row][col] = pick({2, 3, 51, 52, 53, 54, 55, 56, 57});
    }
  }
  Solver& solver = Solver::getInstance();
  solver.init(level);
  // Deals new kinds to the matched stones and searches again, since a new color can complete
  // another match. Covers stay in place because the type alone changes.
  for (MatchList matches; !(matches = solver.lookForMatches()).empty();) {
    for (const Match& match : matches) {
      for (int i = 0; i < match.size(); ++i) solver.getStonePnt(match.cell(i))->type = solver.getStoneType();
    }
  }
  return solver;
}

bool isListed(const PossiblesSolver& possibles, Cell from, Info::Direction dir) {
  const PossibleMoves moves = possibles.getCombinationFromPos(from.col, from.row);
  return std::any_of(moves.begin(), moves.end(), [&](const Info& move) { return move.dir == dir; });
}

// Swaps each pair of neighbours and compares what the two searches say; gives the first difference.
std::string differenceOn(const Solver& solver) {
  // Kinds are exchanged in this copy, which leaves the solver's own stones untouched.
  BoardCells board = solver.cells();
  const PossiblesSolver possibles(board);
  bool isAnyMove = false;
  // A booster that can move is a move in itself, even if no swap on the board lines anything up.
  solver.forEachStone(
      [&](const Ref<StoneBase>& stone) { isAnyMove |= stone->isBoosterTile() && stone->isTileMovable(); });

  for (int row = 0; row < board.rows; ++row) {
    for (int col = 0; col < board.columns; ++col) {
      for (const bool isDown : {false, true}) {
        // The partner is the right neighbour or the one below, so each pair comes up once; the
        // move may be listed from either end, so both are asked.
        const Cell from{col, row}, to{col + !isDown, row + isDown};
        const bool isMove = isListed(possibles, from, isDown ? Info::DIR_DOWN : Info::DIR_RIGHT) ||
                            isListed(possibles, to, isDown ? Info::DIR_UP : Info::DIR_LEFT);
        const auto a = solver.getStonePnt(from);
        const auto b = solver.getStonePnt(to);
        bool isMatch = false;
        // A candy and an empty jar fill the jar, whatever else they would line up.
        if (a && b && a->isTileMovable() && b->isTileMovable() && !Solver::isThisBottleMatch(*a, *b)) {
          const int one = BoardCells::placeOf(from.col, from.row),
                    other = BoardCells::placeOf(to.col, to.row);
          // Equal neighbours leave the board as it was when exchanged, and it starts without
          // matches, so a merge does not count as a match here.
          std::swap(board.kind[one], board.kind[other]);
          isMatch = !findMatches(board).empty();
          // Put back at once, because the following pairs are judged on the same board.
          std::swap(board.kind[one], board.kind[other]);
        }
        isAnyMove |= isMatch;
        if (isMove != isMatch) {
          return TraceHelper::traceGrid(solver) + TraceHelper::traceStone(*a) +
                 (isMatch ? " is missed" : " is wrong");
        }
      }
    }
  }
  return isAnyMove == solver.lookForPossibles() ? "" : TraceHelper::traceGrid(solver) + "is there a move?";
}

}  // namespace

TEST(PossibleMoves, SeesBoostersButNoMergesAndNoJars) {
  // No swap of neighbours lines up three on this board, so the bomb in the next one is its only
  // move.
  const std::vector<std::string> dead = {"1 2 3 4", "3 4 5 6", "5 6 1 2", "1 2 3 4"};
  EXPECT_FALSE(boardOf(dead).lookForPossibles());
  EXPECT_FALSE(boardOf(dead).getCombiation());

  Solver& solver = boardOf({"40 2 3 4", "3 4 5 6", "5 6 1 2", "1 2 3 4"});
  ASSERT_TRUE(solver.lookForPossibles());
  const auto hint = solver.getCombiation();
  // A booster needs no partner: the hint holds the one stone and has no direction.
  EXPECT_EQ(hint->len, 1);
  EXPECT_EQ(hint->dir, Info::DIR_NONE);
  EXPECT_EQ(hint->movedStone(), solver.getStone(0, 0));
  solver.getStone(0, 0)->setLockCount(1);
  EXPECT_FALSE(solver.lookForPossibles());

  EXPECT_FALSE(boardOf({"1 1 3 4", "3 4 5 6", "5 6 1 2"}).lookForPossibles()) << "a merge";
  // The 1 below the jar would complete 1 1 1 in the top row, but it fills the jar instead. With a
  // 2 in place of the jar the same swap is a move.
  EXPECT_FALSE(boardOf({"1 1 9 4", "3 4 1 6", "5 6 2 3"}).lookForPossibles()) << "a candy into a jar";
  EXPECT_TRUE(boardOf({"1 1 2 4", "3 4 1 6", "5 6 2 3"}).lookForPossibles());
}

TEST(PossibleMoves, ListsTheStonesThatAMoveLinesUp) {
  // Red from (2, 2) down: a line to the right, and with two more below it a cross.
  const auto longest = [](std::vector<Cell> red, int col, int row) {
    red.push_back({col, row});
    // The hint is dereferenced unchecked, so the cells given must allow a move from this place.
    return *redCandiesOn(red).getCombiation(col, row);
  };
  // Going down to 2,3 the stone joins those at 3,3 and 4,3. The first cell of the move is where
  // the stone stands before it.
  Info move = longest({{3, 3}, {4, 3}}, 2, 2);
  EXPECT_EQ(move.type, Info::TYPE_HOR);
  EXPECT_EQ(move.dir, Info::DIR_DOWN);
  EXPECT_EQ(move.len, 3);
  EXPECT_EQ(move.cell(0), (Cell{2, 2}));
  // The stones at 2,4 and 2,5 add a column below the same target: three across and three down
  // share one stone, which makes 5.
  move = longest({{3, 3}, {4, 3}, {2, 4}, {2, 5}}, 2, 2);
  EXPECT_EQ(move.type, Info::TYPE_CROSS);
  EXPECT_EQ(move.len, 5);
  // Going right to 3,2 completes the square of columns 3 and 4, rows 1 and 2. The stone at 3,3
  // then lengthens column 3, for 5 in all.
  move = longest({{3, 1}, {4, 1}, {4, 2}}, 2, 2);
  EXPECT_EQ(move.type, Info::TYPE_QUAD);
  EXPECT_EQ(move.dir, Info::DIR_RIGHT);
  EXPECT_EQ(move.len, 4);
  move = longest({{3, 1}, {4, 1}, {4, 2}, {3, 3}}, 2, 2);
  EXPECT_EQ(move.len, 5);
}

TEST(PossibleMoves, KnowsWhereALineCanCome) {
  Solver& solver = boardOf({"1 1 2 1", "3 4 5 3", "4 2 3 3"});
  solver.getStone(3, 0)->setLockCount(1);  // asks for a swap all the same
  const BoardCells cells = solver.cells();
  const PossiblesSolver possibles(cells);
  std::string parts;
  for (int row = 0; row < 3; ++row) {
    for (int col = 0; col < 4; ++col) parts += possibles.isPossibleFromPos(col, row) ? 'x' : '.';
  }
  EXPECT_EQ(parts, "x..x........") << "a square is no line";
  // The red stone at the right end has to change places with the 2 in the gap; the one at the left
  // end has no such partner.
  EXPECT_EQ(solver.getStoneToTurnFromPos(3, 0), solver.getStone(2, 0));
  EXPECT_FALSE(solver.getStoneToTurnFromPos(0, 0));
}

TEST(PossibleMoves, TheHintPrefersLongMoves) {
  Solver& solver = redCandiesOn({{0, 0}, {1, 0}, {3, 0}, {6, 6}, {7, 6}, {5, 7}, {8, 7}});
  // Asked again and again, because one good answer could be luck if the choice varies. The
  // neighbouring red pairs could merge, but that must not be offered.
  for (int i = 0; i < 20; ++i) EXPECT_GE(solver.getCombiation()->len, 3);
}

// The pattern search and the match search must agree on every swap of every board. For a million boards:
// RANDOM_BOARDS=1000000 build/bench/rules_tests --gtest_filter=PossibleMoves.Are*
TEST(PossibleMoves, AreTheSwapsThatTheMatchFinderConfirms) {
  // A fixed seed deals the same boards on each run, so a difference can be found again. The first
  // one ends the test and prints its board.
  seedRandom(8);
  for (int i = fromOutside("RANDOM_BOARDS", 1000); i > 0; --i) ASSERT_EQ(differenceOn(randomBoard()), "");
}
