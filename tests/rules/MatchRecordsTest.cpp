/*
 * Checks the records that the matches manager makes from the state of the board and, after a swap,
 * from the two stones that were moved. The helper `swap` exchanges the stones first and then asks
 * for the records, so the coordinates in them are those after the move. The tests look at the
 * kinds of the records, their order and the stones they hold: boosters, merges, jars, nuts,
 * baskets and socks. Baskets are reached through the solver's level, which the tests set once the
 * board stands.
 */
#include <gmock/gmock.h>

#include "support/Boards.h"

using M = OneMatchData;
using testing::ElementsAre;

namespace {

// Stands in for a basket of the game. The wanted kinds are copied once from the record, so this
// basket goes on wanting them however many stones it has taken.
struct Basket : BaseMultiTile {
  Basket(const SpecialElemsTask& record) : BaseMultiTile(record), wanted(record.getTypesOfElemTasks()) {}
  bool isHaveTypeInTasks(int type) const override { return std::ranges::count(wanted, type) > 0; }
  std::vector<int> wanted;
};

// Swaps two neighbours as a player does and gives the kinds of the records, in order.
std::vector<M::Type> swap(Solver& solver, Cell from, Cell to, MatchesNewData* data = nullptr) {
  // Both stones are fetched before the exchange, because afterwards the same cells hold the other
  // one.
  const Ref<StoneBase> first = solver.getStonePnt(from), second = solver.getStonePnt(to);
  solver.replaceStones(from.col, from.row, to.col, to.row);
  const MatchesNewData found = solver.matchesMan.getMatchesData(first, second);
  if (data) *data = found;
  std::vector<M::Type> types;
  for (const OneMatchData& match : found.matches) types.push_back(match.type);
  return types;
}

}  // namespace

TEST(MatchRecords, ASwapFiresItsBoosters) {
  // None of the swaps below lines up three equal candies here, so the records come from the
  // boosters alone.
  const std::vector<std::string> still = {"1 2 1 3", "3 40 2 4", "4 3 1 2", "2 42 44 3"};
  MatchesNewData data;
  EXPECT_THAT(swap(boardOf(still), {1, 1}, {1, 0}, &data), ElementsAre(M::TYPE_BOOSTER));
  // The bomb has gone up from row 1 to row 0, and the record names its new cell.
  EXPECT_THAT(data.matches[0].coordinates, ElementsAre(Cell{1, 0}));
  // Now the candy is the stone that is moved and the bomb its partner; the booster fires just the
  // same.
  EXPECT_THAT(swap(boardOf(still), {1, 0}, {1, 1}), ElementsAre(M::TYPE_BOOSTER));

  // Two boosters: one record on the touched stone, which starts the combination.
  EXPECT_THAT(swap(boardOf(still), {1, 3}, {2, 3}, &data), ElementsAre(M::TYPE_BOOSTER));
  // The 42 was moved from column 1 to column 2, so its new cell is the one recorded.
  EXPECT_THAT(data.matches[0].coordinates, ElementsAre(Cell{2, 3}));

  Solver& solver = boardOf(still);
  const Ref<StoneBase> bomb = solver.getStone(1, 1);
  // The same stone given twice stands for a booster set off without a swap. Without any stones,
  // boosters lying on the board make no record.
  EXPECT_EQ(solver.matchesMan.getMatchesData(bomb, bomb).matches.size(), 1u);
  EXPECT_TRUE(solver.matchesMan.getMatchesData().matches.empty());
}

TEST(MatchRecords, ABoosterFiresBehindTheLineThatItsPartnerCompletes) {
  // The 1 that goes up to row 0 completes 1 1 1 there, while the 40 comes down to row 1. The line
  // is recorded first in both directions of the swap.
  const std::vector<std::string> board = {"1 40 1 3", "3 1 2 4", "4 3 1 2"};
  EXPECT_THAT(swap(boardOf(board), {1, 1}, {1, 0}), ElementsAre(M::TYPE_SIMPLE, M::TYPE_BOOSTER));
  EXPECT_THAT(swap(boardOf(board), {1, 0}, {1, 1}), ElementsAre(M::TYPE_SIMPLE, M::TYPE_BOOSTER));
}

TEST(MatchRecords, EqualStonesMergeAndJarsAreFilled) {
  MatchesNewData data;
  Solver& solver = boardOf({"1 1 14 14", "3 9 4 9", "5 2 5 9"});
  EXPECT_THAT(swap(solver, {0, 0}, {1, 0}, &data), ElementsAre(M::TYPE_DOUBLE));
  EXPECT_THAT(data.matches[0].coordinates, ElementsAre(Cell{0, 0}, Cell{1, 0}));
  EXPECT_TRUE(data.matches[0].needCreateSomething && data.firstStone->doubled && data.secondStone->doubled);
  // Two nuts are equal stones as well, but they do not merge.
  EXPECT_TRUE(swap(solver, {2, 0}, {3, 0}).empty()) << "nuts";

  EXPECT_THAT(swap(solver, {1, 1}, {0, 1}, &data), ElementsAre(M::TYPE_BOTTLE));
  // The jar was moved and the candy was its partner, yet the candy leads the record. The color of
  // the jam does not depend on the order of the two either.
  EXPECT_EQ(data.matches[0].tiles.front(), data.secondStone);
  EXPECT_EQ(Solver::getJamColor(*data.firstStone, *data.secondStone), 22);
  EXPECT_EQ(Solver::getJamColor(*data.secondStone, *data.firstStone), 22);
}

TEST(MatchRecords, NutsOnTheLastRowAndTheLastBoostersGo) {
  Solver& solver = boardOf({"14 2 3", "2 14 40", "3 4 14"});
  // The 40 is put on the list of stones to delete by hand. Asking for the records turns it into
  // one of its own, ahead of the nuts, and empties the list.
  solver.additionTilesToDelete = {solver.getStone(2, 1)};
  const auto data = solver.matchesMan.getMatchesData();
  ASSERT_EQ(data.matches.size(), 2u);
  EXPECT_EQ(data.matches[0].type, M::TYPE_END_LVL);
  EXPECT_EQ(data.matches[1].type, M::TYPE_DOWN);
  // There are nuts in all three rows, but the one on the last row is the only one that leaves.
  EXPECT_THAT(data.matches[1].coordinates, ElementsAre(Cell{2, 2}));
  EXPECT_TRUE(solver.additionTilesToDelete.empty());
}

TEST(MatchRecords, ABasketTakesItsStonesOutOfTheirLine) {
  const SpecialElemsTask record{
      .id = 4, .indx = 0, .type = 11, .pos = {1, 1}, .dimensions = {3, 1}, .elementTasks = {{1, 2}, {5, 1}}};
  // The basket lies under columns 1 to 3. It takes the two 1s and the 5 above it, which leaves a
  // single 1 of the red line, too little for a match.
  Solver& solver = boardOf({"1 1 1 5 2", "3 11 11 11 4", "4 3 2 4 3"});
  const auto level = std::make_shared<TestLevel>();
  level->baskets = {std::make_shared<Basket>(record)};
  level->baskets[0]->addTilesToObject();
  solver.level = level;

  auto matches = solver.matchesMan.getMatchesData().matches;
  ASSERT_EQ(matches.size(), 1u);
  EXPECT_EQ(matches[0].type, M::TYPE_PLATFORM);
  EXPECT_THAT(matches[0].coordinates, ElementsAre(Cell{1, 0}, Cell{2, 0}, Cell{3, 0}));

  // Locked stones cannot go into the basket, but they still match, so the line of three comes back
  // as a simple match.
  for (const int col : {1, 2, 3}) solver.getStone(col, 0)->setLockCount(1);
  matches = solver.matchesMan.getMatchesData().matches;
  ASSERT_EQ(matches.size(), 1u);
  EXPECT_EQ(matches[0].type, M::TYPE_SIMPLE);
}

// Beside long twins a row and a column stay apart though they share their corner.
TEST(MatchRecords, ABasketTakesAStoneOfTwoMatchesOnce) {
  const SpecialElemsTask record{
      .id = 4, .indx = 0, .type = 11, .pos = {2, 3}, .dimensions = {3, 1}, .elementTasks = {{1, 2}}};
  // The two rows of 2s are the long twins. The 1s form a column and a row that meet at 2,2,
  // directly above the basket.
  Solver& solver = boardOf({"3 4 1 5 2 2 2 2", "4 3 1 5 2 2 2 2", "1 1 1 3 4 5 3 4", "3 5 11 11 11 3 5 3"});
  // The counters of 2 raise both arms from 3 to 4, the weight of the twin rows. The search must
  // then give four matches, or the shared corner would not be put to the test.
  solver.getStone(2, 0)->setTileCounter(2);
  solver.getStone(0, 2)->setTileCounter(2);
  solver.getStone(1, 2)->setLockCount(1);
  ASSERT_EQ(solver.lookForMatches().size(), 4);
  const auto level = std::make_shared<TestLevel>();
  level->baskets = {std::make_shared<Basket>(record)};
  level->baskets[0]->addTilesToObject();
  solver.level = level;
  // The corner belongs to two matches, but the basket's record, which comes last, must name it
  // once.
  EXPECT_THAT(solver.matchesMan.getMatchesData().matches.back().coordinates, ElementsAre(Cell{2, 2}));
}

TEST(MatchRecords, AMatchBesideASockGoesIntoIt) {
  Solver& solver = boardOf({"1 1 1 5", "3 2 15 4", "2 2 2 3"});
  auto matches = solver.matchesMan.getMatchesData().matches;
  ASSERT_EQ(matches.size(), 2u);
  // The copy lies beside the sock just like the first match, so its other type is all that can
  // keep it from becoming a sock match.
  matches.push_back(matches[0]);
  matches[2].type = M::TYPE_MB_CROSS;
  solver.getStone(2, 2)->setLockCount(1);  // a locked stone does not reach the sock
  solver.matchesMan.formatMatchesBySock(matches);
  EXPECT_EQ(matches[0].type, M::TYPE_SOCK);
  EXPECT_EQ(matches[1].type, M::TYPE_SIMPLE);
  EXPECT_EQ(matches[2].type, M::TYPE_MB_CROSS);
  // Stones on their way into the sock are marked, and boosters may not delete them until the marks
  // are cleared.
  EXPECT_FALSE(solver.getStone(0, 0)->canBoosterDeleteTile());
  solver.matchesMan.clearSockMarks();
  EXPECT_TRUE(solver.getStone(0, 0)->canBoosterDeleteTile());
}

TEST(MatchRecords, TwoBoostersHaveOneNameInEitherOrder) {
  constexpr int BOMB = 40, VERT = 41, HOR = 42, CROSS = 43, KILLER = 44;
  // Each pair is listed once and asked for in both orders. Two straight boosters give the same
  // cross whatever their directions, and a booster beside a plain candy has no name.
  const struct {
    int a, b;
    M::MegaBooster name;
  } pairs[] = {{BOMB, BOMB, M::MEGA_BOOSTER_MEGABOMB},
               {BOMB, HOR, M::MEGA_BOOSTER_MBOMB_HORIZ},
               {BOMB, VERT, M::MEGA_BOOSTER_MBOMB_VERTIC},
               {BOMB, CROSS, M::MEGA_BOOSTER_MBOMB_CROSS},
               {BOMB, KILLER, M::MEGA_BOOSTER_COLOR_PL_BOMB},
               {HOR, HOR, M::MEGA_BOOSTER_CROSS},
               {HOR, VERT, M::MEGA_BOOSTER_CROSS},
               {HOR, CROSS, M::MEGA_BOOSTER_HOR_PL_CROSS},
               {HOR, KILLER, M::MEGA_BOOSTER_COLOR_PL_HORIZ},
               {VERT, VERT, M::MEGA_BOOSTER_CROSS},
               {VERT, CROSS, M::MEGA_BOOSTER_VERT_PL_CROSS},
               {VERT, KILLER, M::MEGA_BOOSTER_COLOR_PL_VERT},
               {CROSS, CROSS, M::MEGA_BOOSTER_MEGACROSS},
               {CROSS, KILLER, M::MEGA_BOOSTER_COLOR_PL_CROSS},
               {KILLER, KILLER, M::MEGA_BOOSTER_MEGACOLOR},
               {KILLER, 3, M::MEGA_BOOSTER_NONE}};
  for (const auto& [a, b, name] : pairs) {
    // Stones that stand on no board will do, since the name is found from the two stones alone.
    StoneBase first, second;
    first.type = a;
    second.type = b;
    EXPECT_EQ(MatchesManager::getTwoBoostersAction(first, second), name) << a << ' ' << b;
    EXPECT_EQ(MatchesManager::getTwoBoostersAction(second, first), name) << b << ' ' << a;
  }
}
