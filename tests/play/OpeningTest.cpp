/*
 * Follows a level from its entry to the first move. The board comes in by an animation that can be
 * left alone or cut short by a tap, and either way must end once, with each picture in its place.
 * Boosters chosen beforehand are placed during this time and paid from the saved stock. Matches
 * that the board makes by itself must count towards the goals however the opening ends. The last
 * test checks the layout's arithmetic alone, on stage sizes that it sets itself.
 */
#include <set>

#include "QuietBoard.h"
#include "board/BackTile.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "play/BoardLayout.h"
#include "play/LevelBase.h"
#include "play/LevelShower.h"
#include "play/SpriteFilter.h"
#include "play/TileCreator.h"
#include "rules/levels/GamePlayConfig.h"
#include "services/KVMobileUtils.h"

namespace {

using T = TilesInfo;

class OpeningTest : public BoardTest {
 protected:
  // A multiset, so that the order of the cells does not matter but a booster placed twice does.
  static std::multiset<int> boosters() {
    std::multiset<int> types;
    PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) {
      if (stone->isBoosterTile()) types.insert(stone->type);
    });
    return types;
  }
  static void expectBoardInPlace() {
    EXPECT_EQ(PlayedBoard::misplacedStones(), "");
    const auto frame = level()->_level->backGraphicsContainer->frameBatch;
    // The frame is animated too, and has to end unshifted, at full size and opaque.
    EXPECT_EQ(std::tuple(frame->x(), frame->scaleX(), frame->alpha()), std::tuple(0, 1, 1));
    for (int row = 0; row < PlayedBoard::solver().vertLen(); ++row) {
      for (int col = 0; col < PlayedBoard::solver().horLen(); ++col) {
        const auto tile = shown(PlayedBoard::solver().getBackTile(col, row));
        EXPECT_EQ(tile->breakAlpha(), 1) << col << ", " << row;
        // Compared with the position computed from the cell, so a row stopped on its way in is
        // found.
        EXPECT_DOUBLE_EQ(tile->displayObj()->y(), TileCreator::getInstance().getPositionByColRow(col, row).y);
      }
    }
  }
  // Stones, a machine of 2 x 2 cells, a sock and several kinds of back tiles, so that one board
  // exercises many sorts of pictures.
  const BoardSetup mixed{.tiles = {"0 0 0 0 0 0", "0 16 16 0 0 0", "0 16 16 0 0 0", "0 0 0 0 32 0",
                                   "0 0 0 0 0 0", "0 0 0 0 0 15"},
                         .backs = {"0 0 0 61 62 0", "0 0 0 0 0 0", "0 0 0 0 0 0", "0 0 0 0 0 0",
                                   "73 73 73 73 73 73", "61 0 0 0 0 0"},
                         .objects = {{1, 0, T::TILE_SODA_MACHINE, {1, 1}, {2, 2}},
                                     {2, 0, T::TILE_SOCK, {5, 5}, {1, 1}, {{1, 5}}}}};
};

TEST_F(OpeningTest, LeftAloneItEndsWithEverythingInPlace) {
  for (const int number : {1, 4, 20}) {
    BoardSetup setup = mixed;
    setup.level = number;
    board.enter(setup);
    const auto ends = countOf(level()->levelShower->showingEndedEvent);
    driver.step(30);
    board.strip("opening-" + std::to_string(number), 18, 5);
    board.strip("opening-" + std::to_string(number) + "-panels", 12, 30);
    ASSERT_TRUE(driver.until(board.takesInput));
    EXPECT_EQ(*ends, 1);
    // A nudge would move stones off their cells and look like an opening that ended badly.
    level()->stopHintAnimation();
    expectBoardInPlace();
  }
}

TEST_F(OpeningTest, ATapEndsItAtAnyMomentAfterTheFirstRow) {
  // Frames 0, 7, 14 and so on up to 196, each on a freshly entered board.
  for (int frames = 0; frames < 200; frames += 7) {
    SCOPED_TRACE(frames);
    board.enter(mixed);
    const auto ends = countOf(level()->levelShower->showingEndedEvent);
    // This tap comes before skipping is allowed and must have no effect.
    board.tap({0, 0});
    ASSERT_TRUE(driver.until([] { return level()->levelShower->isCanSkipPreLevelShow(); }));
    driver.step(frames);
    ASSERT_EQ(*ends, 0);
    board.tap({0, 0});
    ASSERT_EQ(*ends, 1);
    driver.step(20);  // the bottom row ends its own way in
    expectBoardInPlace();
    board.settle();
    // The skipped animation must not report its end a second time when its own time is up.
    EXPECT_EQ(*ends, 1);
  }
}

TEST_F(OpeningTest, ChosenBoostersArePaidPlacedAndCannotBeSkipped) {
  saved()->lastSelBoosters = {{T::TILE_NOCOLOR_VERT_ARROW, 1}, {T::TILE_COLOR_KILLER, 1}};
  saved()->colorBombCount = 0;  // left over from moves that were bought, and never placed
  board.enter({.tiles = Rows(5, "0 0 0 0 0"), .level = 4});
  const auto ends = countOf(level()->levelShower->showingEndedEvent);
  // Taps all the while, up to 600 times, until both boosters are on the board; a skip would show
  // as an early end.
  for (int taps = 0; taps < 600 && boosters().size() < 2; ++taps) board.tap({0, 0});
  for (int taps = 0; taps < 5; ++taps) board.tap({0, 0});  // while the panels come in
  EXPECT_EQ(*ends, 0);
  board.settle();
  EXPECT_EQ(boosters(), (std::multiset{T::TILE_NOCOLOR_VERT_ARROW, T::TILE_COLOR_KILLER}));
  EXPECT_EQ(saved()->arrowBombCount, GamePlayConfig::ARROW_BOMB_START_COUNT - 1);
  // An empty stock stays at 0 and does not become negative.
  EXPECT_EQ(saved()->colorBombCount, 0);
  EXPECT_EQ(level()->_statisticData.bomb_arrowBombVert, 1);

  board.open(QuietBoard::setup());
  EXPECT_THAT(boosters(), testing::IsEmpty()) << "they were for one level";
}

TEST_F(OpeningTest, BoostersFindTheLastFreeCellsAndTheRestIsDropped) {
  Rows tiles(8, "31 31 31 31 31 31 31 31 31");
  tiles[0] = "0 31 31 31 31 31 31 31 0";  // corners are drawn least often
  // Cells are drawn at random, so one lucky run would prove little.
  for (int attempt = 0; attempt < 10; ++attempt) {
    // Restores the starting stock, from which the count below is reckoned.
    saved()->clear();
    saved()->lastSelBoosters = {{40, 1}, {42, 1}, {43, 1}, {44, 1}};
    board.enter({.tiles = tiles, .level = 4});
    ASSERT_TRUE(driver.until(board.takesInput));
    // Two free corners for four boosters: the first two of the list are placed and 43 and 44 are
    // dropped.
    EXPECT_EQ(boosters(), (std::multiset{40, 42}));
    EXPECT_EQ(saved()->colorBombCount, GamePlayConfig::COLOR_BOMB_START_COUNT - 1);
  }

  saved()->lastSelBoosters = {{40, 1}};
  board.enter(QuietBoard::setup());  // all its stones are fixed
  // With no free cell at all, the search has to give up and let the level begin.
  EXPECT_TRUE(driver.until(board.takesInput));
  EXPECT_THAT(boosters(), testing::IsEmpty());
}

TEST_F(OpeningTest, WhatTheBoardBreaksByItselfCountsHoweverTheOpeningEnds) {
  // The row 3 3 3 matches without a move. It breaks three of the 20 back tiles, leaving 17, frees
  // the one bubble of two, and takes three of five stones. In the last case a nut already lies at
  // the bottom and counts as one of two.
  const struct {
    ElementTask goal;
    const char* lastRow;
    int left;
  } cases[] = {{{T::BACK_BREAKABLE_ONE, 20}, "3 3 3 5 1", 17},
               {{T::BACK_BUBBLE, 2}, "3 3 3 5 1", 1},
               {{T::TILE_THREE, 5}, "3 3 3 5 1", 2},
               {{T::TILE_NUTS_DOWN, 2}, "3 14 4 5 1", 1}};
  const struct {
    int level;
    // Empty means that nobody taps, while 0 means a tap as soon as skipping is allowed.
    std::optional<int> tapAfter;  // frames
  } openings[] = {{3, {}}, {20, {}}, {20, 0}, {20, 50}, {20, 200}};
  for (const auto& [goal, lastRow, left] : cases) {
    for (const auto& [number, tapAfter] : openings) {
      SCOPED_TRACE(testing::Message() << "goal " << goal.colorNum << ", level " << number << ", tap after "
                                      << testing::PrintToString(tapAfter));
      board.enter({.tiles = {"200 200 200 200 200", "1 2 1 4 5", "4 5 4 1 2", lastRow},
                   .backs = Rows(4, "61 61 61 61 61"),
                   .specials = {"0 0 0 0 0", "0 0 0 0 0", "0 0 0 0 0", "0 57 0 0 0"},
                   .columns = {5, 4, 5, 1, 2},
                   .goals = {{1, 99}, {2, 99}, {6, 99}, goal},
                   .level = number});
      if (tapAfter) {
        ASSERT_TRUE(driver.until([] { return level()->levelShower->isCanSkipPreLevelShow(); }));
        driver.step(*tapAfter);
        board.tap({0, 0});
      }
      board.settle();
      const auto cell = level()->taskPanel->taskCells().back();
      EXPECT_EQ(cell->goalCount() - cell->grabbedDataCount, left);
    }
  }
}

TEST(BoardLayout, FitsTheCellsAndCentresTheBoard) {
  const auto stage = [](double width, double height) {
    // Whole-number division: 1536 gives 4 and 768 gives 2.
    DeviceAdapt::MainScaleFactor = int(width) / 384;
    Main::stageWidth = width;
    Main::stageHeight = height;
    Main::scaleY = 1;
    Main::isiPhone = width / height < Main::NARROW;
  };
  KVMobileUtils::BANNERAD_HEIGHT = 160;
  stage(1536, 2730);
  // Nine cells of 166 take 1494 of the width of 1536, and half of the remaining 42 is the 21 of
  // the corner below.
  EXPECT_EQ(BoardLayout::cellSize(9, 8, false), 166);
  // Four cells would have room to be larger, so 220 is a limit that does not come from the width.
  EXPECT_EQ(BoardLayout::cellSize(4, 4, false), 220);
  EXPECT_EQ(BoardLayout::corner(9 * 166, 8 * 166, false), (Point{21, 752}));
  EXPECT_EQ(BoardLayout::corner(9 * 166, 8 * 166, true), (Point{21, 662}));
  stage(1536, 2048);
  EXPECT_EQ(BoardLayout::cellSize(8, 8, false), 161);
  // Each cell is 20 smaller than without the flag; over eight rows that is 160, the banner height
  // set above.
  EXPECT_EQ(BoardLayout::cellSize(8, 8, true), 141);
  EXPECT_EQ(BoardLayout::cellSize(9, 4, false), 148);
  EXPECT_EQ(BoardLayout::cellSize(4, 4, false), 190);
  stage(768, 1365);
  // Half the stage in both directions gives half of 166.
  EXPECT_EQ(BoardLayout::cellSize(9, 8, false), 83);
}

}  // namespace
