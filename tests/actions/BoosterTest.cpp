/*
 * Checks which cells each booster hits, in which frame, and what it leaves behind. Most tests use
 * the fixture's fire, which opens a fresh board, follows one wave and returns the watch; they
 * compare its order of leaving or its rows from just before the fall. Tests that look at the start
 * of a wave or interfere with it do these steps themselves. In the expected rows, the cells of
 * taken stones read 200.
 */
#include "BoosterScene.h"
#include "actions/effects/EffectBasicBombExplosion.h"
#include "basics/SimpleCache.h"
#include "support/Pictures.h"

using testing::Each;
using testing::Field;

namespace {

class BoosterTest : public BoardTest {
 protected:
  // The setup is a copy, so placeOn does not change the caller's and one setup can serve several
  // shots. The watch must be made after the board is opened and before the shot, or it would miss
  // stones.
  WaveWatch fire(const Weapon& weapon, Cell cell, BoardSetup setup) {
    weapon.placeOn(setup.tiles, cell);
    board.open(setup);
    WaveWatch wave;
    weapon.fire(board, cell);
    wave.follow(driver);
    return wave;
  }
  // With a bomb in the last corner, so that there is a move and nothing is shuffled.
  static Rows playable(int columns, int rows) {
    Rows tiles = plainRows(columns, rows);
    put(tiles, {columns - 1, rows - 1}, BOMB);
    return tiles;
  }
  // Turns "5 1 2" into "0 0 0". The spaces stay, so the columns match those of the tiles.
  static Rows blank(int columns, int rows) {
    Rows zeros = plainRows(columns, rows);
    for (auto& row : zeros)
      std::ranges::replace_if(
          row, [](char c) { return c != ' '; }, '0');
    return zeros;
  }
};

// Cells off the board keep their turns. A bomb goes round its neighbours, one every 3 frames from
// the upper left; in the corner {0, 0} the first three turns pass unused, so 1,0 falls at 9, just
// as 3,2 does for a bomb at {2, 2}. In the same way ice_right goes from 54 straight to 66.
TEST_F(BoosterTest, CellsAreHitOneAfterAnother) {
  const struct {
    const char* weapon;
    Cell cell;
    const char* order;
  } cases[] = {
      {"bomb", {2, 2}, "1,1@0 2,2@0 2,1@3 3,1@6 3,2@9 3,3@12 2,3@15 1,3@18 1,2@21"},
      {"bomb", {0, 0}, "0,0@0 1,0@9 1,1@12 0,1@15"},
      {"upright", {1, 4}, "1,4@0 1,3@3 1,5@3 1,2@6 1,6@6 1,1@9 1,0@12"},
      {"rhombus", {0, 0}, "2,0@12 1,1@15 0,2@18 0,0@24"},
      {"plus", {2, 2}, "0,2@0 1,2@3 2,0@6 2,1@9 3,2@12 4,2@15 2,3@18 2,4@21 2,2@24"},
      {"triangle", {2, 2}, "2,1@0 3,2@3 4,3@6 3,3@9 2,3@12 1,3@15 0,3@18 1,2@21 2,2@24"},
      {"ice_left", {3, 3}, "3,3@51 3,2@54 3,1@57 3,0@60 2,1@63 2,2@66 2,3@69 1,2@72 1,3@75 0,3@78"},
      {"ice_right", {5, 1}, "5,1@51 5,0@54 6,0@66 6,1@69"},
  };
  for (const auto& [name, cell, order] : cases)
    EXPECT_EQ(fire(weapon(name), cell, {.tiles = playable(7, 7)}).order(), order) << name;
}

// The ray needs 3 frames for each cell, whatever is in it. From column 2 it passes the hole in
// column 4 at 6 and the lock in column 5 at 9, and takes column 6 at 12.
TEST_F(BoosterTest, ARayPassesHolesAndLocks) {
  BoardSetup setup{.tiles = plainRows(7, 4), .specials = blank(7, 4)};
  put(setup.tiles, {4, 0}, TilesInfo::TILE_HOLE);
  put(setup.specials, {5, 0}, TilesInfo::BACK_LOCK_ONE);
  EXPECT_EQ(fire(weapon("lying"), {2, 0}, setup).order(), "2,0@0 1,0@3 3,0@3 0,0@6 6,0@12");
  // The locked stone is missing from the order because the hit took its lock instead.
  EXPECT_EQ(board.stone({5, 0})->lockCount(), 0);
}

// The lying ray gets to the upright booster in column 3 at 9, and only then does the second ray
// start: rows 1, 2 and 3 follow at 12, 15 and 18.
TEST_F(BoosterTest, ABoosterFiresWhenItIsReachedAndAnEggLeavesItsChick) {
  BoardSetup setup{.tiles = plainRows(5, 4), .specials = blank(5, 4)};
  put(setup.tiles, {3, 0}, UPRIGHT);
  put(setup.tiles, {3, 2}, TilesInfo::TILE_SPEC_ONE);
  put(setup.specials, {3, 2}, 2);
  const WaveWatch wave = fire(weapon("lying"), {0, 0}, setup);
  EXPECT_EQ(wave.order(), "0,0@0 1,0@3 2,0@6 3,0@9 4,0@12 3,1@12 3,2@15 3,3@18");
  // The 8 in column 3 is what stands in the egg's place when the wave ends.
  EXPECT_EQ(wave.rows[2], "5 1 2 8 4");
  // The counter of 2 set on the egg must pass to its chick, while other stones keep 1.
  board.solver().forEachStone([](const Ref<StoneBase>& stone) {
    EXPECT_EQ(stone->tileCounter(), stone->type == TilesInfo::TILE_SPEC_FROM_ONE ? 2 : 1);
  });
}

TEST_F(BoosterTest, APairClearsItsShapeWhicheverIsMovedFirst) {
  const struct {
    int a, b;
    Cell centre;
    // Two bombs clear 5 by 5 cells, 24 besides the centre; in the corner {0, 0} only 3 by 3 are
    // left, hence 8. Two killers clear the whole board: 9 * 8 - 1 = 71.
    std::size_t besidesCentre;
  } cases[] = {{BOMB, BOMB, {4, 4}, 24},     {BOMB, BOMB, {0, 0}, 8},    {BOMB, LYING, {4, 4}, 28},
               {BOMB, UPRIGHT, {4, 4}, 27},  {BOMB, CROSS, {4, 4}, 31},  {LYING, LYING, {4, 4}, 15},
               {LYING, UPRIGHT, {4, 4}, 15}, {LYING, CROSS, {4, 4}, 31}, {UPRIGHT, CROSS, {4, 4}, 29},
               {CROSS, CROSS, {4, 4}, 41},   {CROSS, CROSS, {0, 0}, 29}, {KILLER, KILLER, {4, 4}, 71}};
  for (const auto& [a, b, centre, besidesCentre] : cases) {
    SCOPED_TRACE(std::to_string(a) + " + " + std::to_string(b));
    const WaveWatch wave = fire({"", a, b}, centre, {.tiles = plainRows(9, 8)});
    EXPECT_EQ(wave.gone.size(), besidesCentre + 1);
    if (a != b) {
      // Only the rows are compared, so the order of leaving may differ between the two ways.
      EXPECT_EQ(fire({"", b, a}, centre, {.tiles = plainRows(9, 8)}).rows, wave.rows);
    } else if (a == BOMB) {
      // Two bombs sweep nothing: all their stones leave in the first frame.
      EXPECT_THAT(wave.gone, Each(Field(&WaveWatch::Gone::frame, 0)));
    }
  }
}

TEST_F(BoosterTest, APairHasItsOwnPointsAndSound) {
  const struct {
    const char* pair;
    int points;
    const char* sound;
  } cases[] = {{"bomb_bomb", 500, "SND_CombinePopPop"},
               {"bomb_lying", 550, "SND_CombinePopCross"},
               {"upright_upright", 600, "SND_BombCross"},
               {"lying_cross", 600, "SND_CombineCrossCross"},
               {"cross_cross", 600, "SND_CombineCrossCross"},
               {"bomb_killer", 750, "SND_BombColorKill"},
               {"upright_killer", 1000, "SND_BombColorKill"},
               {"cross_killer", 1000, "SND_BombColorKill"},
               {"killer_killer", 1000, nullptr}};
  constexpr int STONE_POINTS = 50;
  for (const auto& [pair, points, sound] : cases) {
    SCOPED_TRACE(pair);
    BoardSetup setup{.tiles = plainRows(6, 6)};
    weapon(pair).placeOn(setup.tiles, {2, 2});
    board.open(setup);
    // Compared as a difference, because two cases share a sound and earlier shots may have played
    // it.
    const int heard = sound ? played(sound) : 0;
    weapon(pair).fire(board, {2, 2});
    // Stops at the first moment of the wave, since later hits would add points of their own.
    ASSERT_TRUE(driver.until([] { return level()->actionHandler->getActions() > 0; }));
    // Counts the stones that are gone already, without the two boosters. If 20 remain, 34 - 20 =
    // 14 were taken, and two bombs must give 500 + 14 * 50 = 1200.
    int takenAtOnce = 6 * 6 - 2;
    board.solver().forEachStone([&](const auto&) { --takenAtOnce; });
    EXPECT_EQ(level()->levelScore(), points + takenAtOnce * STONE_POINTS);
    EXPECT_TRUE(!sound || played(sound) == heard + 1);
  }
}

TEST_F(BoosterTest, TheLinesOfTwoCrossesHitNoCellTwice) {
  BoardSetup setup{.tiles = plainRows(5, 5)};
  put(setup.tiles, {1, 1}, TilesInfo::TILE_COOKIES_THREE);
  fire(weapon("cross_cross"), {2, 2}, setup);
  // The cookie counts its hits, so a second one would leave less than 2.
  EXPECT_EQ(board.stone({1, 1})->cookieCount(), 2);
}

TEST_F(BoosterTest, AKillerTakesItsPartnersColourOrTheMostFrequentFreeOne) {
  // Most are red, but three of those are locked.
  const BoardSetup setup{.tiles = {"5 3 2 1", "1 2 1 2", "2 1 3 1", "1 4 2 3"},
                         .specials = {"0 0 0 51", "0 0 0 0", "0 0 0 51", "51 0 0 0"}};
  // There are six stones of kind 1, but three are locked, against five free ones of kind 2. So 2
  // is taken, and the locks decide the choice.
  EXPECT_EQ(fire(weapon("killer"), {0, 0}, setup).rows,
            (Rows{"200 3 200 1", "1 200 1 200", "200 1 3 1", "1 4 200 3"}));
  // Nuts give no colour to aim at, so the count decides again.
  EXPECT_EQ(fire({"", KILLER, TilesInfo::TILE_NUTS_DOWN}, {0, 0}, setup).rows[1], "1 200 1 200");

  // Here the partner is a 1, which settles the colour without counting. Locked stones of that
  // colour are hit too: they stay, but lose their lock.
  EXPECT_EQ(fire({"", KILLER, 1}, {1, 0}, setup).rows,
            (Rows{"5 200 200 1", "200 2 200 2", "2 200 3 1", "1 4 2 3"}));
  EXPECT_EQ(board.stone({0, 3})->lockCount(), 0);
}

// A booster as partner leaves the colour to the count: 2 occurs four times, 1 three times. Each 2
// becomes a 43 that still stands when the wave ends, whichever of the pair was moved.
TEST_F(BoosterTest, AKillerWithABoosterMakesMoreOfItThatDoNotFireYet) {
  const BoardSetup setup{.tiles = {"0 0 2 1", "1 2 3 2", "2 1 3 4"}};
  for (const Weapon& pair : {Weapon{"", KILLER, CROSS}, Weapon{"", CROSS, KILLER}})
    EXPECT_EQ(fire(pair, {0, 0}, setup).rows, (Rows{"200 200 43 1", "1 43 3 43", "43 1 3 4"}));
}

// With no target, only the killer itself leaves. The wave must still come to an end, after about
// 42 frames.
TEST_F(BoosterTest, AKillerWithNothingToAimAtEnds) {
  const WaveWatch wave = fire(weapon("killer"), {0, 0}, {.tiles = {"0 20 21", "22 23 24", "21 20 25"}});
  EXPECT_EQ(wave.order(), "0,0@0");
  EXPECT_NEAR(wave.frames, 42, 1);
}

// The machine stands in the corner {4, 4}, two cells from the pair both ways and so at the very
// edge of what two bombs reach. Its hit must count towards the goal.
TEST_F(BoosterTest, TheLastHitOfAPairMayOpenAChestOrPourSoda) {
  BoardSetup setup{
      .tiles = plainRows(5, 5),
      .goals = {{TilesInfo::TILE_SODA_MACHINE, 9}},
      .objects = {{.id = 1, .type = TilesInfo::TILE_SODA_MACHINE, .pos = {4, 4}, .dimensions = {1, 1}}}};
  put(setup.tiles, {4, 4}, TilesInfo::TILE_SODA_MACHINE);
  for (const char* name : {"bomb_bomb", "killer_killer"}) {
    fire(weapon(name), {2, 2}, setup);
    EXPECT_EQ(level()->doneTasksCount, 1) << name;
  }
}

TEST_F(BoosterTest, SparksThatLandDuringAPauseDoNotEndTheSweep) {
  BoardSetup setup{.tiles = plainRows(9, 8)};
  weapon("killer_killer").placeOn(setup.tiles, {7, 0});  // its first sparks fly straight left, without delay
  board.open(setup);
  WaveWatch wave;
  weapon("killer_killer").fire(board, {7, 0});
  ASSERT_TRUE(driver.until([] { return level()->actionHandler->getActions() > 0; }));
  // Lets the first sparks set off before the game's clock is stopped.
  driver.step(3);
  // Only the game's juggler is taken off the main clock; whatever runs elsewhere goes on during
  // the 60 steps.
  level()->gameJuggler->leaveClock();
  driver.step(60);
  mainClock().add(level()->gameJuggler);
  wave.follow(driver);
  // All 9 * 8 stones must be gone. A sweep that took the landed sparks for its end would leave
  // some.
  EXPECT_EQ(wave.gone.size(), 72u);
}

// Takes all the free 1s and leaves 20 and 40 alone. The locked 1 in {0, 2} is hit as well, but
// stays with one lock left.
TEST_F(BoosterTest, ThePistolTakesExactlyTheTappedKind) {
  const WaveWatch wave =
      fire(weapon("pistol"), {0, 0},
           {.tiles = {"1 2 20", "3 1 40", "1 4 1"}, .specials = {"0 0 0", "0 0 0", "52 0 0"}});
  EXPECT_EQ(wave.rows, (Rows{"200 2 20", "3 200 40", "1 4 200"}));
  EXPECT_EQ(board.stone({0, 2})->lockCount(), 1);
}

// Tapping a 1 turns the 1s into 4s, except the one in {2, 2}, whose special is 51. The top row
// then holds three 4s in line.
TEST_F(BoosterTest, ThePainterKeepsCountersAndBubblesAndItsLinesWaitForTheBoard) {
  const WaveWatch wave = fire(weapon("painter"), {1, 0},
                              {.tiles = {"4 1 4 40", "2 20 3 5", "1 3 1 1"},
                               .specials = {"0 0 0 0", "0 0 0 0", "2 0 51 57"},
                               .columns = {5, 2, 5, 2}});
  // The line is still there when the wave ends; only settle clears it, and 5, 2 and 5 come in from
  // the given columns.
  EXPECT_EQ(wave.rows, (Rows{"4 4 4 40", "2 20 3 5", "4 3 1 4"}));
  board.settle();
  EXPECT_EQ(board.rows(), (Rows{"5 2 5 40", "2 20 3 5", "4 3 1 4"}));
  // The specials must come through both the painting and the settling unchanged.
  EXPECT_EQ(board.specialRows()[2], "2 0 51 57");
}

// The wedge hits {3, 2} at frame 54 and so fires its booster, whose ray gets to {1, 2} at 54 + 2 *
// 3 = 60. The ice cream's own turn for that cell comes at 72, when the egg has already changed;
// the 8 in the row shows that this later hit did nothing.
TEST_F(BoosterTest, TheIceCreamLeavesAloneWhatABoosterInItsWedgeHasTaken) {
  BoardSetup setup{.tiles = plainRows(5, 4), .goals = {{TilesInfo::TILE_SPEC_FROM_ONE, 9}}};
  put(setup.tiles, {3, 2}, LYING);  // reaches the egg at 1.0 s, between its splash and its hit
  put(setup.tiles, {1, 2}, TilesInfo::TILE_SPEC_ONE);
  const WaveWatch wave = fire(weapon("ice_left"), {3, 3}, setup);
  EXPECT_EQ(wave.rows[2], "200 8 200 200 200");
  EXPECT_EQ(level()->doneTasksCount, 0);  // the chick was not taken for the egg
  EXPECT_NEAR(wave.frames, 108, 1);
}

// Taking an explosion from the pool and giving it back shows which one comes next. Every round
// must then get that same one and return the pool to its stored size.
TEST_F(BoosterTest, ExplosionsAreUsedAgain) {
  board.open({.tiles = playable(5, 5)});
  const auto pool = level()->_bombExplosion;
  const int stored = pool->size();
  const auto next = pool->get();
  pool->set(next);
  for (int blast = 0; blast < 12; ++blast) {
    const auto explosion = pool->get();
    ASSERT_EQ(explosion, next);
    explosion->startAt({2, 2});
    driver.step(10);
    EXPECT_TRUE(explosion->content->isOnStage());
    // After 40 steps in all the explosion has left the stage by itself; free then puts it back
    // into the pool.
    driver.step(30);
    EXPECT_FALSE(explosion->content->isOnStage());
    explosion->free();
    ASSERT_EQ(pool->size(), stored);
  }

  // A real bomb must draw on the same pool and return what it took once the board has settled.
  weapon("bomb").fire(board, {4, 4});
  EXPECT_TRUE(next->content->isOnStage());
  board.settle();
  EXPECT_EQ(pool->size(), stored);
}

// Draws each weapon for a look by eye and expects nothing, so it is skipped unless pictures are
// wanted.
TEST_F(BoosterTest, FilmStrips) {
  if (!Pictures::areWanted()) GTEST_SKIP() << "Only draws";
  for (const Weapon& weapon : allWeapons()) {
    BoardSetup setup{.tiles = playable(8, 8), .goals = {{1, 30}, {3, 30}}};
    weapon.placeOn(setup.tiles, {3, 4});
    board.open(setup);
    weapon.fire(board, {3, 4});
    driver.until([] { return level()->actionHandler->getActions() > 0; });
    // The comparison relies on the order of the tools: those after designer count as slow, like
    // the killers.
    const bool isSlow = weapon.first == KILLER || weapon.second == KILLER || weapon.tool > ToolHand::designer;
    board.strip("booster_" + weapon.name, 12, isSlow ? 9 : 4);
  }
}

}  // namespace
