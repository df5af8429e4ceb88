/*
 * Checks pieces that react to a match beside them or to the end of a move: mixers, chests, soda
 * machines, nuts, platforms, roads and marshmallows. Tests that compare a scene with and without
 * its goal reopen the board in a loop. A goal's counts can be read only while the level has that
 * goal, since the lookup throws otherwise.
 */
#include "Scenes.h"
#include "board/stones/StoneMixer.h"
#include "play/gravity/TileManagerSec.h"

namespace {

class Obstacles : public SceneTest {};

TEST_F(Obstacles, AMixerCountsOnceHoweverOftenItIsHit) {
  begin(scenes::mixer());
  EXPECT_EQ(delivered(13), 1);
  EXPECT_TRUE(shown<StoneMixer>(board.stone({1, 1}))->isAlreadyActivated);
  board.settle();
  // Each start of a mixer has to match one reserved piece, also in the falls that follow the
  // swipe.
  EXPECT_EQ(played("SND_MixerStart"), reserved(13));
  EXPECT_EQ(count(13), 2);
}

TEST_F(Obstacles, AnOpenedChestFliesOnlyToAGoalThatNeedsIt) {
  for (const bool isWanted : {true, false}) {
    Scene scene = scenes::chests();
    if (!isWanted) scene.setup.goals = {{6, 9}};
    begin(scene);
    stepTo(0.55);
    EXPECT_EQ(count(12), 3);
    stepTo(0.65);
    EXPECT_EQ(count(12), isWanted ? 2 : 3);
    // Without the goal the chest stays on the board, and asking for its deliveries would throw.
    if (!isWanted) continue;
    timeOfWaveEnd();
    EXPECT_EQ(delivered(12), 1);
  }
}

TEST_F(Obstacles, EveryHitOnASodaMachineGivesABottle) {
  begin(scenes::soda(2));
  EXPECT_NEAR(timeOf([] { return reserved(16) > 0; }), 0.22, FRAME);
  // Two stones of the line lie directly above the machine, so it is hit twice in one wave.
  EXPECT_EQ(reserved(16), 2);
  timeOfWaveEnd();
  EXPECT_EQ(delivered(16), 2);
  EXPECT_EQ(played("SND_ColaKnock"), 1);
}

TEST_F(Obstacles, NutsLeaveTogetherWithOrWithoutTubes) {
  for (const bool hasTubes : {true, false}) {
    Scene scene = scenes::nuts();
    if (!hasTubes) scene.setup.goals = {{6, 9}};
    const int heard = played("SND_NutDrop");
    begin(scene);
    const double left = timeOf([] { return count(14) == 0; });
    // The first operand also keeps delivered from being called when the goal is absent.
    EXPECT_TRUE(!hasTubes || delivered(14) == 2);
    EXPECT_EQ(played("SND_NutDrop"), heard + 1);
    EXPECT_NEAR(timeOfWaveEnd() - left, 0.5, 2 * FRAME);
  }
}

TEST_F(Obstacles, ARepaintedStoneKeepsItsCounterAndItsBubble) {
  begin(scenes::colorPlatforms());
  board.settle();
  EXPECT_EQ(stones({{0, 4}, {2, 4}}), "1x2 1");
  EXPECT_EQ(board.stone({2, 4})->bubbleCount(), 1);
}

TEST_F(Obstacles, TheLastStoneOfARoadComesInAtItsStart) {
  begin(scenes::road());
  const auto last = shown(board.stone({4, 4}));
  const double start = timeOf([&] { return last->col == 0; });
  EXPECT_EQ(board.rows()[4], "2 5 2 3 4");
  // The column has just changed but the picture has not, so this is still its old place at the far
  // end.
  const double end = last->x();
  stepTo(start + 0.1);
  EXPECT_GT(last->x(), end) << "it leaves over the far edge";
  EXPECT_NEAR(timeOf([&] { return !level()->isChangingProcess; }) - start, 0.2, 2 * FRAME);
  stepTo(start + 0.4);
  EXPECT_EQ(board.misplacedStones(), "");
}

TEST_F(Obstacles, TwoRoadsMoveTogetherAndTheBoardSettlesOnce) {
  Scene scene = scenes::road();
  scene.setup.backs[2] = scene.setup.backs[4];
  begin(scene);
  timeOf([] { return stones({{0, 4}}) == "2"; });
  EXPECT_EQ(board.rows()[2], "5 1 2 3 4");
  int settled = 0;
  // Attached once both rows have moved, so it counts only the settling that follows.
  level()->tileManager->onAllTileMovesDone.addListener([&] { ++settled; });
  board.settle();
  // A second report would come late, so the board runs on for a while.
  driver.step(60);
  EXPECT_EQ(settled, 1);
  EXPECT_EQ(board.misplacedStones(), "");
}

TEST_F(Obstacles, AMarshmallowTakesThePlaceOfOneNeighbour) {
  begin(scenes::growingMarshmallow());
  board.settle();
  EXPECT_EQ(count(56), 2);
  EXPECT_EQ(played("SND_ZephyrCover"), 1);
}

}  // namespace
