// Boards as players see them, at both scale factors and in narrow and wide windows. With PICTURES=folder
// the pictures are written there, for eyes.
#include "PieceTest.h"
#include "board/BackTile.h"
#include "board/NutsTube.h"
#include "board/objects/SockObject.h"
#include "board/objects/SodaMachineObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "platform/display/Graphics.h"
#include "play/LevelBase.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

// A board of 9 by 8 with many kinds side by side. Objects are entered twice: tiles carries their
// type in each cell they cover, and objects names the first cell, the size and the tasks. The two
// must agree: the sock at {0, 5} with size {2, 3} fills columns 0 and 1 of rows 5 to 7. Likewise
// the seven backs of type 70 in row 4 each have an entry in others.
BoardSetup everyKind() {
  return {.tiles = {"1 2 3 4 5 6 7 8 9", "20 21 22 23 24 25 12 13 14", "31 32 33 34 35 56 40 41 42",
                    "43 44 1 2 3 4 5 6 1", "1 2 3 4 5 6 7 -1 2", "15 15 15 15 16 16 15 4 5",
                    "15 15 15 15 16 16 16 1 2", "15 15 11 11 11 -1 3 6 4"},
          .backs = {"0 0 0 0 0 0 0 0 0", "0 0 0 0 0 0 0 0 0", "0 0 0 0 0 0 0 0 0", "0 0 0 0 0 61 62 63 0",
                    "70 70 70 70 70 70 70 -1 0", "0 0 0 0 0 0 0 73 74", "0 0 0 0 0 0 0 72 71",
                    "0 0 0 0 0 -1 0 0 0"},
          .specials = {"", "", "", "0 0 2 3 57"},
          .goals = {{14, 2}, {11, 1}, {15, 3}, {16, 5}},
          .objects = {{1, 0, 15, {0, 5}, {2, 3}, {{0, 30}}},
                      {2, 0, 15, {2, 5}, {2, 2}, {{0, 12}}},
                      {3, 0, 15, {6, 5}, {1, 1}, {{0, 5}}},
                      {4, 0, 16, {4, 5}, {2, 2}, {}},
                      {5, 0, 16, {6, 6}, {1, 1}, {}},
                      {6, 0, 11, {2, 7}, {3, 1}, {{1, 5}, {8, 5}, {23, 5}}}},
          .others = {{70, 0, 4, 1},
                     {70, 1, 4, 2},
                     {70, 2, 4, 3},
                     {70, 3, 4, 4},
                     {70, 4, 4, 5},
                     {70, 5, 4, 6},
                     {70, 6, 4, 7}}};
}

BoardSetup underLocks() {
  const std::string heaviest = "55 55 55 55 55 55 55 55 55";
  // The three rows with entries in specials carry every number from 55 down to 51; the rows below
  // them, with their holes, have none.
  return {.tiles = {"1 2 3 4 5 6 7 8 9", "20 21 22 23 24 25 14 40 41", "42 43 44 1 2 3 4 5 6",
                    "-1 0 0 -1 0 -1 0 0 0", "0 0 0 0 -1 0 0 -1 0", "0 0 -1 0 0 0 0 0 0"},
          .specials = {heaviest, heaviest, "55 55 55 54 54 53 52 51 51"}};
}

// Zeros name no type, so the stones are dealt from the six colours.
BoardSetup dealt(int columns, int rows) {
  std::string row;
  for (int i = 0; i < columns; ++i) row += "0 ";
  return {.tiles = Rows(rows, row), .colors = {1, 2, 3, 4, 5, 6}};
}

// Every picture of a stone has its middle on its cell, and fills it well.
void expectPiecesInTheirCells() {
  const double cell = Controller::config()->blockSize;
  PlayedBoard::solver().forEachStone([&](const Ref<StoneBase>& stone) {
    const auto content = shown(stone)->content;
    // A stone that draws nothing has no area to measure.
    if (content->childCount() == 0) return;
    const Rect area = content->childAt(0)->getBounds(content->parent());
    SCOPED_TRACE(stone->type);
    // A stone's position is the middle of its cell, so column 2 has its middle at 2 cells, not at
    // 2.5. The picture may be off by 8% of a cell.
    EXPECT_NEAR(area.left + area.width / 2, stone->col * cell, cell * 0.08);
    EXPECT_NEAR(area.top + area.height / 2, stone->row * cell, cell * 0.08);
    // Only the longer side is measured, so a narrow picture passes if it fills the cell in one
    // direction.
    EXPECT_NEAR(std::max(area.width, area.height), cell, cell * 0.15);
  });
}

TEST(BoardGallery, EveryPieceSitsInItsCell) {
  const struct {
    const char* name;
    int width, height;
  } windows[] = {
      {"narrow2", 640, 1136}, {"wide2", 768, 1024}, {"narrow4", 1080, 1920}, {"wide4", 1536, 2048}};
  const std::pair<const char*, BoardSetup> boards[] = {
      {"4x4", dealt(4, 4)}, {"9x8", dealt(9, 8)}, {"kinds", everyKind()}, {"locks", underLocks()}};
  for (const auto& window : windows) {
    // One game for each window, in which the boards are opened one after the other.
    PlayedBoard board(window.width, window.height);
    // Read after the game has started, so that only textures the boards ask for in vain are
    // counted.
    const int missing = graphics().missingTextures;
    for (const auto& [name, setup] : boards) {
      const std::string title = std::string("board-") + name + '-' + window.name;
      SCOPED_TRACE(title);
      board.open(setup);
      expectPiecesInTheirCells();
      board.picture(title);
    }
    EXPECT_EQ(graphics().missingTextures, missing);
    EXPECT_THAT(board.driver.errors(), IsEmpty());
  }
}

TEST(BoardGallery, AllPiecesCanLeaveAtOnceAndNothingOfThemStays) {
  PlayedBoard board;
  board.open(everyKind());
  const int missing = graphics().missingTextures;
  const auto level = board.level()->_level;
  Stones crushed;
  board.solver().forEachStone([&](const Ref<StoneBase>& stone) {
    // Stones are only collected here, so the walk over the board is finished before the first of
    // them leaves. Cells of objects are left out because their objects go by animations of their
    // own, started below.
    if (!TilesInfo::isObjectCell(stone->type)) crushed.push_back(stone);
  });
  for (const auto& stone : crushed) stone->crush();
  level->getSock(board.stone({0, 5}))->animateDone();
  level->getSock(board.stone({2, 5}))->animateTakeAnimation();
  level->getPlatfByStone(board.stone({2, 7}))->animateDone();
  level->getSodaObject(board.stone({4, 5}))->animateSoda();
  level->getNutTubeObj(7)->animateNut();
  // The tile here is of type 62, so one layer breaks and one remains.
  shown(board.solver().getBackTile(6, 3))->setBreakeCount(1);
  board.strip("pieces-leaving", 12, 3);

  // An empty effect layer shows that the effects have ended. The sixty frames after it are for
  // whatever leaves without one.
  EXPECT_TRUE(board.driver.until([&] { return board.level()->layers->effect->childCount() == 0; }));
  board.driver.step(60);
  for (const auto& stone : crushed) EXPECT_TRUE(stone->isFree()) << stone->type;
  EXPECT_EQ(graphics().missingTextures, missing);
  EXPECT_THAT(board.driver.errors(), IsEmpty());
}

}  // namespace
