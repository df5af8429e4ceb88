/*
 * Tests how pieces are made, drawn and put into the grid, for a whole level as well as one by one.
 * The creator is shared by all tests and keeps its start position, so a test that changes it has
 * to set it back. A piece can be on the stage without being in the grid, and the tests look at
 * both sides.
 */
#include "play/TileCreator.h"

#include "QuietBoard.h"
#include "board/BackTile.h"
#include "board/stones/Stone.h"
#include "play/LevelBase.h"
#include "play/TileChanger.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

using T = TilesInfo;

class TileCreatorTest : public BoardTest {
 protected:
  TileCreator& creator = TileCreator::getInstance();
};

TEST_F(TileCreatorTest, ShownPiecesCarryWhatTheLevelGaveTheirCells) {
  const BoardSetup setup{.tiles = {"1 2 3 4 -1", "3 4 5 1 -1", "1 1 2 1 -1"},
                         .backs = {"61 62 63 70 -1", "73 73 73 73 -1", "0 0 0 0 -1"},
                         .specials = {"53 57 2 3 0", "56 0 0 0 0", "0 0 0 0 0"},
                         .others = {{T::BACK_COLOR_CHANGE, 3, 0, 5}}};
  board.enter(setup);
  EXPECT_EQ(board.rows(), setup.tiles);
  EXPECT_EQ(board.backRows(), setup.backs);
  EXPECT_EQ(board.specialRows(), setup.specials);
  // The fourth number in others is the colour, and it has to reach the tile that is shown and not
  // only the grid.
  EXPECT_EQ(shown(board.solver().getBackTile(3, 0))->colorToChange(), 5);
  EXPECT_FALSE(board.stone({2, 0})->doubled) << "a level's double stones hit their neighbours like any other";
  EXPECT_FALSE(board.stone({2, 0})->marked);
}

// A nut on the board is not enough without the goal. Then the backs decide: columns 1 and 2 both
// end in a -1 tile, but only column 2 has a -1 back there too, so column 1 gets a tube and column
// 2 none.
TEST_F(TileCreatorTest, NutTubesNeedANutGoalAndACellAbove) {
  BoardSetup setup{.tiles = {"14 2 3 4", "3 4 5 1", "1 -1 -1 200"},
                   .backs = {"0 0 0 0", "0 0 0 0", "0 0 -1 -1"}};
  board.enter(setup);
  EXPECT_FALSE(level()->_level->getNutTubeObj(0));

  setup.goals = {{T::TILE_NUTS_DOWN, 1}};
  board.enter(setup);
  for (int col = 0; col < 4; ++col) EXPECT_EQ(level()->_level->getNutTubeObj(col) != nullptr, col < 2) << col;
}

TEST_F(TileCreatorTest, AStoneMayBeDrawnFirstAndJoinTheGridLater) {
  board.open(QuietBoard::setup());
  creator.removeStone(0, 0);
  const auto bomb = creator.createSpecStone({.col = 0, .row = 0, .type = T::TILE_NOCOLOR_BOMB}, false);
  EXPECT_TRUE(bomb->displayObj()->isOnStage());
  EXPECT_FALSE(board.stone({0, 0}));

  creator.addTileToGridEngine(bomb);
  // Adding the bomb twice must not make it listen twice. One tap would then select it and fire it
  // at once, which would count as a move.
  creator.addTileToGridEngine(bomb);
  board.tap({0, 0});
  EXPECT_EQ(level()->tileChanger->firstStone, bomb);
  EXPECT_EQ(level()->doneMoveCount(), 0) << "one tap was heard twice";

  // The cell is taken, so nothing is made and the bomb stays.
  EXPECT_FALSE(creator.addStone(T::TILE_SODA_BOTTLE, 0, 0));
  EXPECT_EQ(board.stone({0, 0}), bomb);
}

TEST_F(TileCreatorTest, DrawsPreviewsWithoutALevel) {
  board.solver().init(QuietBoard::setup().data());
  const int cell = Controller::config()->blockSize;
  creator.startPosX = creator.startPosY = 7;
  const auto stone = creator.addStone(T::TILE_TWO, 2, 1, nullptr, false);
  const auto tile = creator.addBackTile(T::BACK_MOVING_UP, 2, 1, false, true);
  // Set back before the checks; the pieces keep the places they were given when they were made.
  creator.startPosX = creator.startPosY = 0;

  EXPECT_EQ(std::pair(stone->x(), stone->y()), std::pair(7 + 2 * cell, 7 + cell));
  EXPECT_EQ(std::pair(tile->x(), tile->y()), std::pair(stone->x(), stone->y()));
  EXPECT_EQ(board.stone({2, 1}), stone);
  EXPECT_TRUE(board.solver().getBackTile(2, 1)->isMovingPlatform());
  // Both pieces joined the grid, so clearing it has to dispose of their pictures as well.
  board.solver().destroyTiles();
  EXPECT_TRUE(stone->isDisposed() && tile->isDisposed());
}

}  // namespace
