/*
 * Checks what a swipe makes of its stones: a plain line, a booster, two stones merged into one, or
 * hatched eggs. Results that are set at once are read right after the swipe, and the rest at fixed
 * times until the wave ends. The merge and the eggs run through tables, where each row gives the
 * stones, their specials and the text expected from stones(). One test builds its action by hand
 * instead of relying on the swipe.
 */
#include "Scenes.h"
#include "actions/BaseAction.h"
#include "actions/matches/BoosterCreationAction.h"
#include "board/stones/Stone.h"
#include "play/waves/ActionHandlerNew.h"

namespace {

class Matches : public SceneTest {};

// The free stone at (0, 2) takes one layer of the 62 beneath it, which leaves 1 and delivers one
// 61. The stone at (1, 2) goes from two locks to one and shields its own 61. The bubble on the
// swapped stone is reserved at once but lands later.
TEST_F(Matches, ALineTakesWhatLiesOnAndUnderItsFreeStones) {
  begin(scenes::ladenLine());
  EXPECT_EQ(stones({{0, 2}, {1, 2}, {2, 2}}), "- 1 -");
  EXPECT_EQ(board.stone({1, 2})->lockCount(), 1);
  EXPECT_EQ(board.solver().getBackTile(0, 2)->breakeCount(), 1);
  EXPECT_EQ(board.solver().getBackTile(1, 2)->breakeCount(), 1);
  EXPECT_EQ(delivered(61), 1);
  EXPECT_EQ(reserved(57), 1);
  EXPECT_EQ(level()->levelScore(), 750);

  stepTo(0.45);
  EXPECT_EQ(level()->actionHandler->getActions(), 2);
  stepTo(0.6);
  EXPECT_EQ(level()->actionHandler->getActions(), 1) << "the bubble still flies";
  EXPECT_EQ(delivered(57), 0);
  timeOfWaveEnd();
  EXPECT_EQ(delivered(57), 1);
  EXPECT_EQ(played("SND_Chokko"), 1);
}

TEST_F(Matches, FourBecomeAnArrowOnTheSwappedCell) {
  begin(scenes::lineOfFour());
  EXPECT_NEAR(timeOf([] { return count(42) == 1; }), 0.1, FRAME);
  // The locked stone at (1, 0) counts towards the four, yet it only loses its lock and stays.
  EXPECT_EQ(stones({{1, 0}, {1, 1}, {1, 2}, {1, 3}}), "1 - 42 -");
  EXPECT_EQ(board.stone({1, 0})->lockCount(), 0);
  const auto arrow = board.stone({1, 2});
  // The new booster must not go off in the wave that made it.
  EXPECT_FALSE(arrow->isCanBoosterActivated);
  EXPECT_NEAR(timeOfWaveEnd(), 0.6, FRAME);
  EXPECT_TRUE(arrow->isCanBoosterActivated);
  EXPECT_EQ(played("SND_BombCreation"), 1);
}

TEST_F(Matches, ABoosterIsBornEvenIfOneOfItsStonesIsTakenOnTheWay) {
  begin(scenes::lineOfFour());
  // Fetched before the cell is cleared, since the board no longer finds the stone afterwards.
  const auto taken = board.stone({1, 3});
  board.solver().putStone(1, 3, nullptr);
  taken->destroy();
  EXPECT_NEAR(timeOfWaveEnd(), 0.6, FRAME);
  EXPECT_EQ(count(42), 1);
}

TEST_F(Matches, FourLockedStonesOnlyLoseALock) {
  Scene scene = scenes::lineOfFour();
  scene.setup.specials[0] = "52 52 52 52 0";
  begin(scene);
  board.settle();
  const int boosters = count(40);
  const auto action = make<BoosterCreationAction>(
      nullptr, nullptr, OneMatchData{.coordinates = {{0, 0}, {2, 0}, {3, 0}}, .typeForCreate = 40});
  // Read just before the start, because the scene's own swipe has already worked on the locks of
  // this row.
  const int locks = board.stone({3, 0})->lockCount();
  BaseAction::addAndStart(action);
  EXPECT_EQ(board.stone({3, 0})->lockCount(), locks - 1);
  driver.step(31);
  EXPECT_TRUE(action->isDisposed());
  EXPECT_EQ(count(40), boosters);
}

// Counters add up, so 1 and 2 give "1x3". Two sevens stay a seven at a sum of 3, while sums of 4
// and 6 both give an eight that counts three. A bubble on either stone vanishes without being sent
// to its goal.
TEST_F(Matches, TwoStonesMergeOnTheNewCellOfTheFirst) {
  const struct {
    const char *pair, *specials, *merged, *sound;
  } cases[] = {{"1 1", "0 2", "1x3", "SND_MatchDouble"}, {"1 1", "57 0", "1x2", "SND_MatchDouble"},
               {"7 7", "2 0", "7x3", "SND_MatchDouble"}, {"7 7", "2 2", "8x3", "SND_MatchDouble"},
               {"7 7", "3 3", "8x3", "SND_MatchDouble"}, {"5 9", "2 0", "24x2", "MatchToBottle_Snd"},
               {"9 3", "0 0", "22", "MatchToBottle_Snd"}};
  for (const auto& [pair, specials, merged, sound] : cases) {
    SCOPED_TRACE(merged);
    // The sounds add up over the cases, so each case compares with the count before it.
    const int heard = played(sound);
    begin({"merge",
           {.tiles = {std::string(pair) + " 4 5", "4 2 3 2", "2 3 2 4", "3 4 5 3"},
            .specials = {std::string(specials) + " 0 0", "0 0 0 0", "0 0 0 0", "0 0 0 0"},
            .columns = {6, 6, 6, 6},
            .goals = {{57, 1}}},
           {0, 0},
           {1, 0}});
    EXPECT_EQ(stones({{1, 0}}), merged);
    EXPECT_EQ(board.stone({1, 0})->bubbleCount() + reserved(57), 0);
    EXPECT_EQ(level()->levelScore(), 50);
    stepTo(0.1);
    EXPECT_EQ(played(sound), heard + 1);
  }
}

// The free eggs, counters included, give two fewer hatched ones. Three give one, five give three,
// and 3 + 3 + 1 = 7 give five, shown as "8x2 8x2 8". In the last case a single egg is free, so
// nothing hatches and the locked ones stay.
TEST_F(Matches, EggsHatchAroundTheSwappedOne) {
  const struct {
    const char *eggs, *specials;
    int swappedInto;
    const char* hatched;
  } cases[] = {{"7 7 2 4 5", "0 0 0 0 0", 2, "- - 8 4 5"},     {"7 7 2 7 7", "0 0 0 0 0", 2, "- 8 8 8 -"},
               {"7 7 2 7 5", "0 0 0 0 0", 2, "- 8 8 - 5"},     {"2 7 7 4 5", "0 2 0 0 0", 0, "8 8 - 4 5"},
               {"7 7 2 4 5", "3 3 0 0 0", 2, "8x2 8x2 8 4 5"}, {"7 7 2 4 5", "3 2 0 0 0", 2, "8x2 8 8 4 5"},
               {"7 7 2 4 5", "51 52 0 0 0", 2, "7 7 - 4 5"}};
  for (const auto& [eggs, specials, col, hatched] : cases) {
    SCOPED_TRACE(hatched);
    Scene scene = scenes::eggs();
    // The egg to be swapped in has to lie above the chosen column.
    scene.setup.tiles[1] = col == 0 ? "7 5 1 3 4" : "4 5 7 3 4";
    scene.setup.tiles[2] = eggs;
    // The scene brings no specials, so the rows have to exist before row 2 is written.
    scene.setup.specials.assign(5, "0 0 0 0 0");
    scene.setup.specials[2] = specials;
    scene.from.col = scene.to.col = col;
    begin(scene);
    stepTo(0.15);
    EXPECT_EQ(count(8), 0);
    stepTo(0.25);
    EXPECT_EQ(stones({{0, 2}, {1, 2}, {2, 2}, {3, 2}, {4, 2}}), hatched);
    EXPECT_NEAR(timeOfWaveEnd(), 0.4, FRAME);
  }
}

}  // namespace
