/*
 * Checks which stones a match takes and which booster it leaves. Small patterns are opened and
 * swiped, or entered with matches already standing, and the board is read when the wave ends,
 * before later falls can blur the result. Baskets, socks and jars are added to see where they
 * override the normal outcome. The expected boosters are lists of tile types, empty when none may
 * appear.
 */
#include "PatternTest.h"
#include "board/objects/SockObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "play/LevelBase.h"

namespace {

using T = TilesInfo;

class MatchRulesTest : public PatternTest {
 protected:
  static std::vector<int> boosters() { return typesBetween(T::TILE_NOCOLOR_BOMB, T::TILE_COLOR_KILLER); }
  static BoardSetup withBasket(BoardSetup setup, Cell place, int wanted) {
    // Three cells wide and one high, it asks for stones of type 1.
    setup.objects = {
        {.id = 1, .type = 11, .pos = place, .dimensions = {3, 1}, .elementTasks = {{1, wanted}}}};
    return setup;
  }
};

TEST_F(MatchRulesTest, TheShapeAndWeightOfASwapDecideItsBooster) {
  // A special of 2 or 3 is the weight of a stone, and weights add up. A total of 3 makes nothing,
  // 5 makes 43 and 6 makes 44: an L of five cells with one double weighs 6. At 4 the direction of
  // the swipe decides, 42 along a row and 41 along a column, unless the stones form a square,
  // which gives 40. Eggs make no booster at any weight.
  const struct {
    const char* what;
    Rows tiles, specials;
    Cell from, to;
    std::vector<int> boosters;
  } cases[] = {
      {"three", {"1 1 . 1 .", ". . . . ."}, {}, {3, 0}, {2, 0}, {}},
      {"four, swapped across", {"1 1 . 1 .", ". . 1 . ."}, {}, {2, 1}, {2, 0}, {41}},
      {"a double, swapped along", {"1 1 . 1 .", ". . . . ."}, {"2 . . . ."}, {3, 0}, {2, 0}, {42}},
      {"square", {"1 1 . . .", "1 . 1 . ."}, {}, {2, 1}, {1, 1}, {40}},
      {"five", {"1 1 . 1 1", ". . 1 . ."}, {}, {2, 1}, {2, 0}, {43}},
      {"L", {"1 1 . 1 .", ". . 1 . .", ". . 1 . ."}, {}, {3, 0}, {2, 0}, {43}},
      {"L with a double", {"1 1 . 1 .", ". . 1 . .", ". . 1 . ."}, {"2 . . . ."}, {3, 0}, {2, 0}, {44}},
      {"five eggs", {"7 7 . 7 7", ". . 7 . ."}, {}, {2, 1}, {2, 0}, {}},
      {"1 + 2", {"1 1 . . ."}, {". 2 . . ."}, {0, 0}, {1, 0}, {}},
      {"2 + 2 in a row", {"1 1 . . ."}, {"2 2 . . ."}, {0, 0}, {1, 0}, {42}},
      {"1 + 3 in a column", {"1 . . . .", "1 . . . ."}, {"3 . . . ."}, {0, 0}, {0, 1}, {41}},
      {"2 + 3", {"1 1 . . ."}, {"2 3 . . ."}, {0, 0}, {1, 0}, {43}},
      {"3 + 3", {"1 1 . . ."}, {"3 3 . . ."}, {0, 0}, {1, 0}, {44}},
  };
  for (const auto& one : cases) {
    board.open(pattern(one.tiles, one.specials));
    board.swipe(one.from, one.to);
    untilTheWaveEnds();
    EXPECT_EQ(boosters(), one.boosters) << one.what;
  }
}

TEST_F(MatchRulesTest, WhatFallsIntoPlaceMakesBoostersToo) {
  // With no swipe to go by, the direction of the line decides between 41 and 42. The plus has five
  // stones but no line of four and no square, so it makes nothing, unlike the L that is made by a
  // swap.
  const struct {
    const char* what;
    Rows tiles;
    std::vector<int> boosters;
  } cases[] = {
      {"a row of four", {"1 1 1 1 .", ". . . . ."}, {41}},
      {"a column of four", {"1 . . . .", "1 . . . .", "1 . . . .", "1 . . . ."}, {42}},
      {"a plus", {". 1 . . .", "1 1 1 . .", ". 1 . . ."}, {}},
      {"2 x 3", {"1 1 1 . .", "1 1 1 . .", ". . . . ."}, {40}},
      {"2 x 4", {"1 1 1 1 .", "1 1 1 1 .", ". . . . ."}, {41, 41}},
      {"3 x 3", {"1 1 1 . .", "1 1 1 . .", "1 1 1 . .", ". . . . ."}, {43}},
  };
  for (const auto& one : cases) {
    board.enter(pattern(one.tiles));
    untilTheWaveEnds();
    EXPECT_EQ(boosters(), one.boosters) << one.what;
  }
}

TEST_F(MatchRulesTest, ACandyThatFillsAJarLeavesItsLineStanding) {
  board.open(pattern({"1 1 9 1 .", ". . . . ."}));
  board.swipe({3, 0}, {2, 0});
  untilTheWaveEnds();
  // The jar's cell now reads 20. The two stones beside it stay, although the one swiped in would
  // have made three in a row.
  EXPECT_THAT(board.rows()[0], testing::StartsWith("1 1 20"));
}

TEST_F(MatchRulesTest, AMatchBesideASockMakesNoBoosterAndHitsNothing) {
  BoardSetup setup = pattern({"1 1 . 1 1", "15 31 1 . ."});
  setup.objects = {{.id = 1, .type = 15, .pos = {0, 1}, .dimensions = {1, 1}, .elementTasks = {{0, 9}}}};
  board.open(setup);
  board.swipe({2, 1}, {2, 0});
  untilTheWaveEnds();
  // Nine were wanted and all five stones of the line went in, so 9 - 5 = 4 remain. Elsewhere such
  // a line makes booster 43.
  EXPECT_EQ(level()->_level->getSock(board.stone({0, 1}))->elemsCount(), 4);
  EXPECT_EQ(countOfType(31), 1);
  EXPECT_THAT(boosters(), testing::IsEmpty());
}

TEST_F(MatchRulesTest, OfALineOnlyTheStoneAboveABasketGoesInUnlessItIsLocked) {
  board.open(withBasket(pattern({". . 1 . .", "1 1 . . .", ". . 11 11 11"}, {". . 3 . ."}), {2, 2}, 9));
  const auto left = board.stone({0, 1}), middle = board.stone({1, 1});
  board.play({2, 0}, {2, 1});
  // One stone of weight 3 counts as three.
  EXPECT_EQ(level()->_level->getPlatfByStone(board.stone({2, 2}))->elementsCollected, 3);
  EXPECT_EQ(board.stone({0, 1}), left);
  EXPECT_EQ(board.stone({1, 1}), middle);

  board.open(withBasket(pattern({". 1 . . .", "1 . 1 . .", ". . 11 11 11"}, {". . . . .", ". . 52 . ."}),
                        {2, 2}, 9));
  board.swipe({1, 0}, {1, 1});
  untilTheWaveEnds();
  EXPECT_EQ(board.stone({2, 1})->lockCount(), 1);
  // The locked stone stays outside the basket and only loses a layer, while the other two are
  // matched away as usual.
  EXPECT_EQ(countOfType(1), 1);
}

TEST_F(MatchRulesTest, WhatAFullBasketWantedMayStandWhereItStood) {
  BoardSetup setup = withBasket(pattern({". . 1 1 .", "1 1 . . .", ". . 11 11 11"}), {2, 2}, 1);
  setup.columns[4] = 1;
  board.open(setup);
  board.swipe({2, 0}, {2, 1});
  ASSERT_TRUE(driver.until([] { return level()->doneMoveCount() == 1; }));
  // Read in the frame in which the move is counted, before anything can fall into the cells of the
  // full basket.
  EXPECT_FALSE(board.stone({3, 2})) << "its cells are empty at once";
  board.settle();
  EXPECT_EQ(board.stone({3, 1})->type, 1);
}

TEST_F(MatchRulesTest, AWaveWithWhichTheLevelOpensKeepsTheInputClosed) {
  BoardSetup setup = pattern({"1 1 1 . .", "15 . . . ."});
  setup.objects = {{.id = 1, .type = 15, .pos = {0, 1}, .dimensions = {1, 1}, .elementTasks = {{0, 9}}}};
  board.open(setup);
  // Read as soon as open returns; had the input been opened too early, the first wave would still
  // be running here.
  EXPECT_EQ(handler().getActions(), 0);
}

}  // namespace
