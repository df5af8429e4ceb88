/*
 * Opens small boards with given back tiles and looks at their pictures, debris and types as they
 * break or run. Tiles are fetched through the solver and driven directly, past the rules of play.
 * One test makes a tile without a board, and the last counts the pieces of the frame around boards
 * of several shapes.
 */
#include "PieceTest.h"
#include "animation/Movie.h"
#include "board/BackTile.h"
#include "play/LevelBase.h"
#include "play/SpriteFilter.h"

namespace {

class BackTileTest : public PieceTest {
 protected:
  void open(const Rows& backs) {
    BoardSetup setup = calmBoard();
    setup.backs = backs;
    board.open(setup);
  }
  static Ref<BackTile> backAt(Cell cell) {
    return shown(PlayedBoard::solver().getBackTile(cell.col, cell.row));
  }
};

TEST_F(BackTileTest, ChocolateBreaksLayerByLayer) {
  open({"63 62 0 0", "0 0 0 0", "0 0 0 0", "0 0 0 0"});
  EXPECT_EQ(level()->layers->tileBack->childCount(), 2) << "plain tiles are only checkers";
  const auto tile = backAt({0, 0});
  EXPECT_EQ(artIn(tile->content), Names{"match2Back_static"});
  // One row for each hit, with what holds after it. The type runs from 63 through 62 and 61 to 0.
  // The first hit changes the type alone, since 63 and 62 look the same.
  const struct {
    Names look, debris;
    int type;
  } hits[] = {{{"match2Back_static"}, {}, 62},
              {{"match1Back"}, {"match2Back_anim_e1", "match2Back_anim_e2", "match2Back_anim_e3"}, 61},
              {{}, {"match1Back_anim_e1", "match1Back_anim_e2", "match1Back_anim_e3"}, 0}};
  for (const auto& hit : hits) {
    tile->setBreakeCount(tile->breakeCount() - 1);
    EXPECT_EQ(artIn(tile->content), hit.look);
    EXPECT_EQ(effects(), hit.debris);
    EXPECT_EQ(tile->type, hit.type);
    // The debris has to be gone before the next hit, or effects() would list both.
    waitForEffects();
  }
  // This one goes from 62 straight to 0, and then no debris comes.
  backAt({1, 0})->setBreakeCount(0);
  EXPECT_THAT(effects(), IsEmpty());
}

TEST_F(BackTileTest, ABeltRunsOneStepInItsDirectionAndRestsAgain) {
  open({"0 0 0 0", "0 0 0 0", "0 0 73 74", "0 0 72 71"});
  // The four belts form a ring: right, down, left and up again.
  const std::pair<Cell, std::string> belts[] = {
      {{2, 2}, "right"}, {{3, 2}, "down"}, {{2, 3}, "up"}, {{3, 3}, "left"}};
  for (const auto& [cell, direction] : belts) {
    const auto tile = backAt(cell);
    const auto belt = all<Movie>(*tile->content).front();
    tile->activate();
    driver.step(30);
    EXPECT_EQ(belt->frame(), belt->getFrameForLabel("end_" + direction));
    tile->deactivate();
    driver.step(3);
    EXPECT_EQ(belt->frame(), belt->getFrameForLabel("start_" + direction));
  }
}

TEST_F(BackTileTest, OutsidePlayATileCarriesItsCheckerAndOnePlatformAtMost) {
  const auto tile = make<BackTile>();
  tile->setParams(70, 0, 1);
  tile->setColorToChange(2);
  tile->init(0, 0, false);
  // Replaces the platform of the colour set before init() instead of adding a second one; -1 below
  // takes it away.
  tile->setColorToChange(4);
  EXPECT_EQ(artIn(tile->content), Names{"bg_tile_2"});
  EXPECT_EQ(all<MeshBatch>(*tile->content).size(), 1u);
  tile->setColorToChange(-1);
  EXPECT_THAT(all<MeshBatch>(*tile->content), IsEmpty());
}

TEST_F(BackTileTest, TheFrameRunsAroundAnyShape) {
  // One strip for each open side of a cell, one quad for an outer corner and two for an inner one.
  // Three cells in an L have 8 sides, 5 outer corners and 1 inner corner: 8 + 5 + 2 = 15. Where
  // two cells touch only at a point, that point counts as two inner corners, hence 8 + 6 + 4.
  const struct {
    Rows tiles;
    int strips, outerCorners, innerCorners;
  } shapes[] = {{{"1"}, 4, 4, 0},
                {{"1 2", "3 -1"}, 8, 5, 2},
                {{"1 2 3", "4 -1 5", "2 3 1"}, 16, 4, 8},
                {{"1 -1", "-1 2"}, 8, 6, 4}};
  for (const auto& shape : shapes) {
    board.enter(BoardSetup{.tiles = shape.tiles});
    EXPECT_EQ(level()->_level->backGraphicsContainer->frameBatch->quadCount(),
              shape.strips + shape.outerCorners + shape.innerCorners)
        << shape.tiles.back();
  }
}

}  // namespace
