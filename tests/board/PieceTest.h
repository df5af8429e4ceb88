#pragma once
#include "board/stones/Stone.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "support/ArtIn.h"
#include "support/PlayedBoard.h"

using Names = std::vector<std::string>;
using testing::Contains;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;

// Works on single pieces of a played board, past the rules.
class PieceTest : public BoardTest {
 protected:
  static BoardSetup calmBoard() { return {.tiles = {"1 2 1 4", "3 1 4 5", "2 3 5 2", "4 5 2 3"}}; }
  static Ref<Stone> at(Cell cell) { return shown(PlayedBoard::stone(cell)); }
  // In the place of the stone of its cell.
  static Ref<Stone> put(const StoneInfo& info) {
    TileCreator::getInstance().removeStone(info.col, info.row);
    return TileCreator::getInstance().createSpecStone(info);
  }
  static Names effects() { return artIn(level()->layers->effect); }
  static int points() { return level()->levelScore() / 10; }  // base values

  int framesUntil(const std::function<bool()>& condition) {
    int frames = 0;
    for (; frames < 600 && !condition(); ++frames) driver.step();
    return frames;
  }
  void waitForEffects() {
    ASSERT_TRUE(driver.until([] { return effects().empty(); }));
  }
};
