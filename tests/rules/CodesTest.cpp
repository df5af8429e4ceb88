/*
 * Pins down the numeric codes by which a level describes its cells, and what stones made from them
 * may do. Codes go into Solver through a level or boardOf(), become stones and back tiles, and are
 * turned back into codes for comparison. The remaining tests ask single stones about their
 * abilities, their overlays and their neighbours. Solver is one shared instance, so a test that
 * needs a board fills it first. Arrays are indexed by row and then column, whereas getStone() and
 * getBackTile() take the column first.
 */
#include <gmock/gmock.h>

#include "rules/grid/TileFactory.h"
#include "rules/levels/EditorMulTitilesManager.h"
#include "support/Boards.h"

using testing::ElementsAre;

TEST(Codes, ComeBackAsTheyWere) {
  EditingLevelData level;
  level.colors = {1, 2, 3};
  level.tilesArr = {{0, 3, 200, 5}, {-1, 12, 56, 0}, {9, 57, 2, 1}};
  level.backTilesArr = {{62, 61, 0, 63}, {-1, 70, 70, 71}, {5, 0, 40, 0}};
  level.specTilesArr = {{0, 0, 0, 52}, {0, 0, 56, 3}, {0, 0, 57, 2}};
  // Only the 70 at column 1, row 1 gets a record. The one beside it has none and must answer -1
  // for its color.
  level.otherTilesData = {{.type = 70, .col = 1, .row = 1, .int_param_1 = 7}};
  Solver& solver = Solver::getInstance();
  solver.init(level);

  auto expected = level.tilesArr;
  expected[2][1] = 200;  // no stone has that code
  EXPECT_EQ(solver.tilesArray(), expected);
  EXPECT_EQ(solver.backTilesArray(), level.backTilesArr);
  EXPECT_EQ(solver.specTilesArray(), level.specTilesArr);

  // Code 0 asks for a candy picked from level.colors. It stays unmarked, which is why it is
  // written as 0 again and not as the kind that was drawn.
  EXPECT_THAT(solver.getStone(0, 0)->type, testing::AllOf(testing::Ge(1), testing::Le(3)));
  EXPECT_FALSE(solver.getStone(0, 0)->marked);
  EXPECT_TRUE(solver.getStone(1, 0)->marked && solver.getStone(1, 0)->fixedElem);
  EXPECT_FALSE(solver.getStone(2, 0));
  EXPECT_FALSE(solver.getBackTile(0, 1));
  EXPECT_EQ(solver.getBackTile(1, 1)->colorToChange(), 7);
  EXPECT_EQ(solver.getBackTile(2, 1)->colorToChange(), -1);
  EXPECT_EQ(solver.getBackTile(3, 1)->getPlatformDirection(), (Cell{-1, 0}));

  // The cell was read as 62. One break left makes it 61, and none left makes it an ordinary cell,
  // 0.
  solver.getBackTile(0, 0)->setBreakeCount(1);
  EXPECT_EQ(solver.backTilesArray()[0][0], 61);
  solver.getBackTile(0, 0)->setBreakeCount(0);
  EXPECT_EQ(solver.backTilesArray()[0][0], 0);
}

TEST(Codes, TheEditorShowsEmptyCells) {
  for (const int code : {200, 17}) {
    // In play 200 leaves the cell without a stone, but the editor needs an object there, and an
    // unknown code such as 17 ends up the same way.
    const auto stone = TileFactory::getStoneByCodedType({.action = GridPrepareData::ACT_EDIT, .type = code});
    ASSERT_TRUE(stone) << code;
    EXPECT_EQ(TileFactory::getTileIdByStone(stone.get()), 200);
  }
}

TEST(Codes, OnlyTheUppermostOverlayIsWritten) {
  StoneBase stone;
  stone.setTileCounter(3);
  EXPECT_EQ(TileFactory::getSpecTileIdByBothGrids(&stone), 3);
  // The counter of 3 is still set but hidden: a bubble goes before a lock, and a lock before a
  // counter.
  stone.setLockCount(3);
  EXPECT_EQ(TileFactory::getSpecTileIdByBothGrids(&stone), 53);
  stone.setBubbleCount(1);
  EXPECT_EQ(TileFactory::getSpecTileIdByBothGrids(&stone), 57);
}

TEST(Codes, TellWhichStoneMayDoWhat) {
  // A lock stops a candy from moving but not from matching; a zephyr stops both. In these rows a
  // stone obstructs exactly when it can't move. Two killers take whatever one takes, and the
  // covered candy and the chest besides.
  const struct {
    const char* name;
    int type, lock, zephyr;
    bool moves, matches, obstructs, takenByBooster, takenByKiller, takenByTwoKillers;
  } stones[] = {
      {"candy", 1, 0, 0, true, true, false, true, true, true},
      {"locked candy", 1, 2, 0, false, true, true, false, true, true},
      {"covered candy", 1, 0, 1, false, false, true, false, false, true},
      {"hole", -1, 0, 0, false, false, true, false, false, false},
      {"chest", 12, 0, 0, false, false, true, false, false, true},
      {"nut", 14, 0, 0, true, false, false, false, true, true},
      {"sock", 15, 0, 0, false, false, true, false, false, false},
      {"empty jar", 9, 0, 0, true, false, false, true, true, true},
      {"bomb", 40, 0, 0, true, false, false, true, true, true},
  };
  for (const auto& test : stones) {
    StoneBase stone;
    stone.setParams(test.type, 0, 0);
    stone.setLockCount(test.lock);
    stone.setZephyrCount(test.zephyr);
    EXPECT_EQ(stone.isTileMovable(), test.moves) << test.name;
    EXPECT_EQ(stone.isCanCreateMatch(), test.matches) << test.name;
    EXPECT_EQ(stone.isTileObstacle(), test.obstructs) << test.name;
    EXPECT_EQ(stone.canBoosterDeleteTile(), test.takenByBooster) << test.name;
    EXPECT_EQ(stone.isTileCanColorKiller(), test.takenByKiller) << test.name;
    EXPECT_EQ(stone.isTileCanMegaColorKiller(), test.takenByTwoKillers) << test.name;
  }
}

TEST(Codes, ABasketNamesTheStonesAboveIt) {
  boardOf({"2 3 4 5", "2 1 20 5", "3 11 11 11"});
  SpecialElemsTask object{
      .id = 1, .indx = 0, .type = 11, .pos = {1, 2}, .dimensions = {3, 1}, .elementTasks = {{1, 3}, {20, 1}}};
  const Solver& solver = Solver::getInstance();
  // Captures by reference, so each call sees the tasks as they are at that moment.
  const auto above = [&] { return EditorMulTitilesManager::getStonesAsSamePlatformColor(object); };
  // The basket covers columns 1 to 3 of row 2, so the cells above hold 1, 20 and 5. No task asks
  // for 5, and it is left out.
  EXPECT_THAT(above(), ElementsAre(solver.getStone(1, 1), solver.getStone(2, 1)));
  object.elementTasks = {{1, 1}, {1, 2}};
  // The result has one entry per task and stone, so two tasks for kind 1 name the same stone
  // twice.
  EXPECT_THAT(above(), ElementsAre(solver.getStone(1, 1), solver.getStone(1, 1)));
  object.elementTasks = {{0, 5}};
  EXPECT_TRUE(above().empty());
}

TEST(Codes, NeighboursFollowTheGrid) {
  Solver& solver = boardOf({"1 2 3", "4 5 6"});
  const Ref<StoneBase> five = solver.getStone(1, 1);
  // The order is left, above, right; there is no row below, and a missing neighbour is left out.
  EXPECT_THAT(five->neighbourArr(),
              ElementsAre(solver.getStone(0, 1), solver.getStone(1, 0), solver.getStone(2, 1)));
  const Ref<StoneBase> four = solver.getStone(0, 1);
  // Swaps the two stones, so five now lies at column 0 with four on its right.
  solver.replaceStones(1, 1, 0, 1);
  EXPECT_EQ(five->riSt(), four);
  EXPECT_EQ(four->leSt(), five);
  // The link has to be cut from both ends, or five would still point at a stone that has left.
  four->remFromNeighbour();
  EXPECT_FALSE(five->riSt());
  EXPECT_TRUE(four->neighbourArr().empty());
}
