/*
 * Fires each weapon of the list among changing neighbours and checks that its wave ends with the
 * right count. The board is built around the weapon's cell, and a watch created before the shot
 * collects the stones that leave, so that the expected goal count can be worked out from them. A
 * second test leaves the level in the middle of a wave and compares how many objects stay alive.
 */
#include "BoosterScene.h"
#include "board/stones/Stone.h"
#include "play/LevelLayers.h"

namespace {

using T = TilesInfo;

struct Piece {
  int tile, special = 0;
};
// Eight at a time stand around the weapon.
constexpr Piece PIECES[] = {{1, 2},
                            {T::TILE_SPEC_ONE},
                            {T::TILE_CHEST},
                            {T::TILE_HOLE},
                            {T::TILE_SOCK},
                            {2, T::BACK_LOCK_ONE},
                            {BOMB},
                            {T::TILE_NUTS_DOWN},
                            {T::TILE_SPEC_PLATF},
                            {T::TILE_SPEC_FROM_ONE},
                            {T::TILE_MIXER},
                            {1, T::BACK_BUBBLE},
                            {T::TILE_COOKIES_ONE},
                            {CROSS},
                            {T::TILE_SPEC_BOTTLE},
                            {T::BACK_ZEPHYR, T::BACK_ZEPHYR},
                            {T::TILE_SODA_MACHINE},
                            {KILLER},
                            {T::TILE_SPEC_JAM_ONE},
                            {T::TILE_COOKIES_THREE},
                            {1, T::BACK_LOCK_THREE},
                            {UPRIGHT},
                            {T::TILE_SPEC_ONE, 3},
                            {LYING}};
// The cell to the right is left to the second booster of a pair.
constexpr Cell AROUND[] = {{-1, -1}, {0, -1}, {1, -1}, {2, 0}, {-1, 0}, {1, 1}, {0, 1}, {-1, 1}};
constexpr int SIZE = 6;

class EveryBoosterTest : public BoardTest, public testing::WithParamInterface<Weapon> {
 protected:
  // The offsets reach two columns to the right and one row down, and only negative places are
  // skipped. With a side of 6 the cell must therefore stay within column 3 and row 4.
  static BoardSetup among(Cell cell, int firstPiece) {
    const Rows zeros(SIZE, "0 0 0 0 0 0");
    BoardSetup setup{.tiles = plainRows(SIZE, SIZE),
                     .specials = zeros,
                     .goals = {{1, 999}, {T::TILE_SPEC_ONE, 999}, {BOMB, 999}, {CROSS, 999}}};
    put(setup.tiles, cell, 1);
    put(setup.tiles, cell + Cell{1, 0}, 6);
    put(setup.tiles, {SIZE - 1, SIZE - 1}, BOMB);
    // A skipped place uses up no piece. At (0, 0) three offsets remain, so a start at 1 sets the
    // pieces 1, 2 and 3.
    for (int next = firstPiece; const Cell offset : AROUND) {
      const Cell place = cell + offset;
      if (place.col < 0 || place.row < 0) continue;
      const Piece piece = PIECES[next++];
      put(setup.tiles, place, piece.tile);
      put(setup.specials, place, piece.special);
      // The id is read after next has moved on, so it is at least 1 and differs for each object of
      // a board.
      if (T::isObjectCell(piece.tile))
        setup.objects.push_back({.id = next,
                                 .type = piece.tile,
                                 .pos = place,
                                 .dimensions = {1, 1},
                                 .elementTasks = {{piece.tile == T::TILE_SOCK ? 0 : 6, 9}}});
    }
    GetParam().placeOn(setup.tiles, cell);
    return setup;
  }
};

TEST_P(EveryBoosterTest, EndsBesideEveryPieceAndCountsWhatLeftOnce) {
  // Starts 0, 8 and 16 show all 24 pieces in three full rings, and the corner scene cuts the ring
  // off at the edge.
  const std::pair<Cell, int> scenes[] = {{{3, 3}, 0}, {{3, 3}, 8}, {{3, 3}, 16}, {{0, 0}, 1}};
  for (const auto& [cell, firstPiece] : scenes) {
    const BoardSetup setup = among(cell, firstPiece);
    SCOPED_TRACE(testing::PrintToString(setup.tiles));
    board.open(setup);
    const int moves = level()->movesLeft();
    WaveWatch wave;
    GetParam().fire(board, cell);
    wave.follow(driver);

    // A stone adds its whole counter, so one that stands for three raises the expected count by
    // three.
    int wanted = 0;
    for (const auto& [stone, frame] : wave.gone) {
      const bool isElsewhere = stone->marked || GetParam().tool == ToolHand::painter;  // in a sock; repainted
      if (!isElsewhere && std::ranges::count(setup.goals, stone->type, &ElementTask::colorNum) > 0)
        wanted += stone->tileCounter();
    }
    // Otherwise a wave that took nothing would pass with zero equal to zero.
    EXPECT_FALSE(wave.gone.empty());
    EXPECT_EQ(level()->doneTasksCount, wanted);

    board.settle();
    EXPECT_TRUE(board.takesInput());
    // A tool is free, while any other weapon costs one move.
    EXPECT_EQ(level()->movesLeft(), moves - (GetParam().tool ? 0 : 1));
    driver.step(30);
    EXPECT_EQ(board.misplacedStones(), "");
    EXPECT_TRUE(driver.until([] { return level()->layers->effect->childCount() == 0; }, 180));
    for (const auto& [stone, frame] : wave.gone)
      EXPECT_FALSE(shown(stone)->content->isOnStage()) << stone->type;
  }
}

TEST_P(EveryBoosterTest, EndsWithItsLevel) {
  const auto leaveAfter = [&](int frames) {
    board.open(among({3, 3}, 16));
    GetParam().fire(board, {3, 3});
    driver.step(frames);
    board.leave();
    driver.step(90);
    return Driver::livingObjects();
  };
  // The first run is the yardstick. Whatever outlives a level anyway is in both counts, so a
  // higher second count means that something of the longer wave was kept.
  const long living = leaveAfter(18);
  EXPECT_LE(leaveAfter(45), living) << Driver::livingByClass();
}

INSTANTIATE_TEST_SUITE_P(, EveryBoosterTest, testing::ValuesIn(allWeapons()),
                         [](const auto& info) { return info.param.name; });

}  // namespace
