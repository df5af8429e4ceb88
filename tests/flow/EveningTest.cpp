/*
 * Plays one long session through the dialogs as a player would: a win with boosters and bought
 * moves, a defeat, a retry with a bought tool, and a way home through the pause. Levels 13 and 14
 * are rewritten first, so that the course does not depend on the shipped list. Every stage builds
 * on the stocks, diamonds and rows the earlier ones left, so the steps cannot be reordered. The
 * totals are compared at the end, after the game has been started again.
 */
#include "FlowTest.h"
#include "flow/BoostersShopDialog.h"
#include "support/ToolHand.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

class EveningTest : public FlowTest {
 protected:
  // Stands in for a level of the list.
  static void rewrite(int number, int moves) {
    // Levels count from 1 and the vector from 0, and `at` throws if the number is not in the list.
    // The assignment replaces the whole level, so members that are not named here fall back to
    // their defaults.
    LevelData& level = saved()->playableLevelsData.at(number - 1);
    const CodeGrid random(7, std::vector<int>(7, 0));
    level = {.num = number,
             .moves = moves,
             .colors = {1, 2, 3, 4, 5},
             .pointsToOneStar = 40,
             .elementTasks = {{TilesInfo::TILE_ONE, 60}},
             .tilesArr_LD = random,
             .backTilesArr_LD = random};
  }
  static std::vector<int> stocks() {
    return {saved()->popBombCount, saved()->arrowBombCount, saved()->crossBombCount,
            saved()->colorBoostCount};
  }
};

TEST_F(EveningTest, BoostersMovesAWinALossAPauseAndATool) {
  saved()->setMaxDoneLevel(12);
  // An empty stock makes the tap on the pistol open the shop later on.
  saved()->colorBoostCount = 0;
  saved()->levelNum = 13;
  rewrite(13, 1);
  rewrite(14, 2);
  board.changeTo(make<LevelPackCloud>(true));

  hand.await<PreLevelBoostersDialog>();
  tapSlot(popBomb);
  tapSlot(cross);
  start();
  EXPECT_EQ(onBoard(TilesInfo::TILE_NOCOLOR_BOMB) + onBoard(TilesInfo::TILE_NOCOLOR_CROSS_ARROW), 2);
  EXPECT_THAT(stocks(), ElementsAre(1, 2, 1, 0));

  // One move cannot collect 60 stones, so the level runs out of moves. The purchase then brings
  // the counter from 0 to 5.
  playUntil<PreDefeatDialog>();
  hand.press(BUY);
  hand.awaitNone();
  board.settle();
  EXPECT_EQ(level()->movesLeft(), 5);
  EXPECT_EQ(diamonds(), 41);

  playUntil<CompleteDialog>(true);
  const int score = level()->levelScore(), stars = level()->grabbedStarsCount;
  EXPECT_THAT(all<TextField>(*board.screen()->lastDialog()->content),
              Contains(testing::Pointee(testing::Property(&TextField::text, std::to_string(score)))));
  ASSERT_THAT(rows("Victories"), SizeIs(1));
  // A copy, because `rows` returns a new vector that is gone after this statement.
  const Value victory = rows("Victories")[0];
  for (const auto& [field, wanted] : std::map<std::string, int>{
           {"levelNum", 13}, {"scores", score}, {"stars", stars}, {"continues", 1}, {"popBomb", 1}})
    EXPECT_EQ(victory[field].toInt(), wanted) << field;

  hand.press(NEXT);
  hand.await<PreLevelBoostersDialog>();
  EXPECT_TRUE(isOnMap());
  start();
  playUntil<PreDefeatDialog>();
  hand.press(CLOSE);
  hand.await<DefeatDialog>();
  ASSERT_THAT(rows("Failures"), SizeIs(1));
  EXPECT_EQ(rows("Failures")[0]["levelNum"].toInt(), 14);

  hand.press(RETRY);
  hand.await<PreLevelBoostersDialog>();
  EXPECT_THAT(overlays(), Contains("41"));
  start();
  ToolHand tools(board);
  tools.tap(ToolHand::pistol);
  hand.await<BoostersShopDialog>();
  hand.press(BUY);
  backend.settle();
  // The shop is there again after the purchase has been answered, and has to be closed by hand.
  hand.await<BoostersShopDialog>();
  hand.press(CLOSE);
  hand.awaitNone();
  tools.use(ToolHand::pistol, {3, 3});
  driver.step(10);
  board.settle();

  board.pause();
  hand.await<PauseDialog>();
  hand.press(HOME);
  hand.await<YesNoInformationDialog>();
  hand.press(YES);
  hand.await<DefeatDialog>();
  hand.press(HOME);
  board.arrive();
  EXPECT_TRUE(isOnMap());
  EXPECT_THAT(rows("Failures"), SizeIs(1)) << "no move was made";
  // One purchase was the five moves and the other the tool.
  EXPECT_THAT(rows("BoostersPurchased"), SizeIs(2));

  board.playAgain();
  backend.settle();
  // The tool cost 39 of the 41 diamonds. Its stock is 2 after one use, so the purchase brought 3.
  EXPECT_EQ(diamonds(), 2);
  EXPECT_THAT(stocks(), ElementsAre(1, 2, 1, 2));
  EXPECT_EQ(saved()->maxDoneLevel(), 13);
  EXPECT_EQ(saved()->getScore(13), score);
  EXPECT_EQ(saved()->getStarCount(13), stars);
  EXPECT_EQ(saved()->loses[14], 1);
}

}  // namespace
