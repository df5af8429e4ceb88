/*
 * Checks what a hit does to obstacles, locks and containers, and what it earns. Hits come either
 * from a swipe that makes a match or straight from the handler, as a booster would give them.
 * Layer counts, score and collected goals are read once the wave has passed, except where two hits
 * have to fall into the same frame.
 */
#include "PatternTest.h"
#include "board/stones/StoneMixer.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"

namespace {

using T = TilesInfo;

class HitsTest : public PatternTest {
 protected:
  // A booster's hit, and what it earns before anything falls.
  int hit(Cell cell) {
    const int before = level()->levelScore();
    handler().remCountersByBomb(board.stone(cell));
    // Read before any frame passes, since matches made by falling stones would add their own
    // points.
    const int points = level()->levelScore() - before;
    driver.step(120);
    return points;
  }
  static int collected(int goal) { return level()->taskPanel->taskCells()[goal]->grabbedDataCount; }
};

TEST_F(HitsTest, EveryFreeStoneOfAMatchHitsWhatIsBesideIt) {
  const struct {
    const char* what;
    Rows tiles, specials;
    Cell from, to;
    // It starts with five, so 5 means that it was not hit. In the T the stones at {1, 1} and {0,
    // 2} both touch it, which leaves 3; a double stone still hits once, and a locked one not at
    // all.
    int layersLeft;  // of the cookie at (0, 1)
  } cases[] = {
      {"a line", {"1 1 . 1 .", "35 . . . ."}, {}, {3, 0}, {2, 0}, 4},
      {"two stones of a T", {". 1 . . .", "35 1 . . .", "1 . 1 . .", ". 1 . . ."}, {}, {1, 3}, {1, 2}, 3},
      {"a double stone", {"1 1 . 1 .", "35 . . . ."}, {"2 . . . ."}, {3, 0}, {2, 0}, 4},
      {"a locked stone", {"1 1 . 1 .", "35 . . . ."}, {"52 . . . ."}, {3, 0}, {2, 0}, 5},
      {"a merge", {"1 1 . . .", "35 . . . ."}, {"2 2 . . ."}, {1, 0}, {0, 0}, 5},
      {"a jar", {"9 1 . . .", "35 . . . ."}, {}, {1, 0}, {0, 0}, 5},
      {"what an arrow takes", {". . 42 . .", "35 . . . ."}, {}, {2, 0}, {3, 0}, 5},
  };
  for (const auto& one : cases) {
    board.open(pattern(one.tiles, one.specials));
    board.swipe(one.from, one.to);
    untilTheWaveEnds();
    EXPECT_EQ(board.stone({0, 1})->cookieCount(), one.layersLeft) << one.what;
  }
}

TEST_F(HitsTest, ALockOpensOnlyInsideAMatch) {
  board.open(pattern({"1 1 . 1 .", ". . . . ."}, {"52 . . . .", ". 52 . . ."}));
  const auto locked = board.stone({0, 0});
  board.play({3, 0}, {2, 0});
  EXPECT_EQ(board.stone({0, 0}), locked);
  EXPECT_EQ(locked->lockCount(), 1);
  // This stone lies right below the match and keeps both layers, for a match beside a lock does
  // not open it.
  EXPECT_EQ(board.stone({1, 1})->lockCount(), 2);
  EXPECT_EQ(played("SND_BreakCaram"), 1);
  EXPECT_EQ(hit({1, 1}), 100);
}

TEST_F(HitsTest, ACookieGoesWithItsLastLayerAndSparesWhatIsUnderAndBesideIt) {
  board.open(pattern({"35 31 . .", ". . . ."}, {}, {"61 . . ."}));
  // Four of the five layers; the cookie has to be still there afterwards.
  for (int layer = 0; layer < 4; ++layer) EXPECT_EQ(hit({0, 0}), 100);
  EXPECT_EQ(countOfType(35), 1);
  hit({0, 0});
  EXPECT_EQ(countOfType(35), 0);
  EXPECT_EQ(countOfType(31), 1);
  EXPECT_EQ(board.backRows()[0], "61 0 0 0");
}

TEST_F(HitsTest, AChestOpensAtTheThirdHitAndABoostersHitStartsIt) {
  BoardSetup setup = pattern({"12 . . .", ". . . ."});
  setup.goals = {{T::TILE_CHEST, 2}};
  board.open(setup);
  EXPECT_EQ(hit({0, 0}), 100);
  EXPECT_EQ(hit({0, 0}), 150);
  const auto chest = board.stone({0, 0});
  // Called directly, because hit() would let the opening finish. The second call in the same frame
  // must not start another action or collect the chest twice.
  handler().remCountersByBomb(chest);
  handler().remCountersByBomb(chest);
  EXPECT_EQ(handler().getActions(), 1);
  untilTheWaveEnds();
  EXPECT_EQ(collected(0), 1);
}

TEST_F(HitsTest, AMixerWaitsUntilItsGoalIsShown) {
  BoardSetup setup = pattern({"13 . . .", ". . . ."});
  // Two are wanted, so that the one mixer here does not win the level.
  setup.goals = {{T::TILE_MIXER, 2}};
  board.open(setup);
  const auto goal = level()->taskPanel->taskCells()[0];
  goal->isVisible = false;  // its child is still on the way
  EXPECT_EQ(hit({0, 0}), 0);
  EXPECT_FALSE(shown<StoneMixer>(board.stone({0, 0}))->isAlreadyActivated);
  goal->isVisible = true;
  EXPECT_EQ(hit({0, 0}), 250);
  // An activated mixer earns nothing more and is not collected again.
  EXPECT_EQ(hit({0, 0}), 0);
  EXPECT_EQ(collected(0), 1);
}

TEST_F(HitsTest, TheMarksOfAWaveEndWithIt) {
  BoardSetup setup = pattern({"1 1 . 1 .", ". 15 . . ."}, {"52 . . . ."});
  setup.objects = {{.id = 1, .type = 15, .pos = {1, 1}, .dimensions = {1, 1}, .elementTasks = {{0, 9}}}};
  board.open(setup);
  board.stone({4, 1})->isActivatedByBooster = true;  // as the ice cream leaves a locked stone
  board.play({3, 0}, {2, 0});
  // The double lock keeps this stone on the board through the match, so its mark can still be
  // read.
  EXPECT_FALSE(board.stone({0, 0})->marked);
  EXPECT_FALSE(board.stone({4, 1})->isActivatedByBooster);
}

}  // namespace
