// Boards that never come to rest. The level check has to know them.
#include "rules/levels/LevelCheck.h"
#include "support/PlayedBoard.h"

namespace {

using EndlessBoardTest = BoardTest;

TEST_F(EndlessBoardTest, WhatOnlyEverGetsOneColorMatchesAndFillsAgain) {
  const struct {
    Rows tiles;
    // One colour per column, the only one that refills it. Three rows fed by {1, 2, 3} stack 1 1 1
    // in the first column and match after every refill; two rows are too few for a column match,
    // and 1 2 3 is no row match.
    std::vector<int> columns;
    bool isEndless;
  } cases[] = {{{"200 200 200", "200 200 200", "200 200 200"}, {1, 2, 3}, true},
               {{"200 200 200", "200 200 200"}, {1, 2, 3}, false},
               {{"200 200 200"}, {1, 1, 1}, true},
               {{"200 -1 200", "200 200 200"}, {1, 2, 1}, true},  // slides in under the hole
               {{"200 -1 200", "200 200 200"}, {1, 1, 2}, false}};
  for (const auto& [tiles, columns, isEndless] : cases) {
    const EditingLevelData level = BoardSetup{.tiles = tiles, .columns = columns}.data();
    board.enter(level);
    driver.step(1200);
    const Rows before = board.rows();
    // The 1200 frames before give a finite board time to rest, so a change within 300 more counts
    // as endless.
    EXPECT_EQ(driver.until([&] { return board.rows() != before; }, 300), isEndless)
        << testing::PrintToString(before);
    EXPECT_EQ(!endlessFault(level).empty(), isEndless) << testing::PrintToString(tiles);
  }
}

TEST_F(EndlessBoardTest, ABasketThatWantsNoneOfItsKindsTakesThemWithoutEnd) {
  // Playing the level and checking its data must agree for both values: with 0 the input never
  // opens and a fault is named, with 9 neither happens.
  for (const int wanted : {0, 9}) {
    const SpecialElemsTask basket{
        .id = 1, .type = 11, .pos = {0, 3}, .dimensions = {1, 1}, .elementTasks = {{1, wanted}}};
    const EditingLevelData level =
        BoardSetup{.tiles = {"2 1 2 3", "3 2 1 1", "1 3 2 3", "11 3 1 2"}, .objects = {basket}}.data();
    board.enter(level);
    EXPECT_EQ(driver.until(PlayedBoard::takesInput), wanted > 0);
    EXPECT_EQ(endlessFault(level).empty(), wanted > 0);
  }
}

}  // namespace
