/*
 * Follows stones on their way to goals, baskets and socks. A goal keeps two counts, one that rises
 * when a stone is reserved for it and one that rises when the picture lands, and the tests use the
 * gap between them to tell a flight from its arrival. Most scenes are played with a swipe, and
 * times run from the moment the move is counted. The last two tests start an action directly on a
 * board that was only opened.
 */
#include "Scenes.h"
#include "actions/flights/AfterFlyRrefarb.h"
#include "actions/matches/Clearing.h"
#include "actions/matches/SockNewAction.h"
#include "board/objects/SockObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "hud/goals/TaskPanel.h"
#include "play/LevelBase.h"
#include "play/waves/ActionHandlerNew.h"

namespace {

class Flights : public SceneTest {
 protected:
  // The basket is looked up through the stone on its first cell, so it has to be fetched while
  // that stone is still on the board.
  Ref<SpecialPlatformObject> basket() { return level()->_level->getPlatfByStone(board.stone({1, 4})); }
  Ref<SockObject> sockAt(Cell cell) { return level()->_level->getSock(board.stone(cell)); }
};

// Six stones leave, three in row 2 and three in row 4, but the goal wants four, so no more than
// four are reserved. The lower line is completed by prepare, after the board has opened. The
// filler goal is popped because it would keep the tasks from being done.
TEST_F(Flights, AGoalIsSentNoMoreThanItNeeds) {
  Scene scene = lineAbove("two_lines", {"3 4 5 2 3", "1 1 3 4 2"}, {{1, 4}});
  scene.setup.goals.pop_back();
  scene.prepare = [] { PlayedBoard::stone({2, 4})->type = 1; };
  begin(scene);
  EXPECT_EQ(count(1), 0);
  EXPECT_NEAR(timeOf([] { return reserved(1) > 0; }), 0.16, FRAME);
  EXPECT_EQ(reserved(1), 4);
  EXPECT_TRUE(level()->taskPanel->isAllTasksDone());
  EXPECT_EQ(delivered(1), 0);
  EXPECT_EQ(level()->taskPanel->totalGrabCount(), 6 + 4);
  timeOfWaveEnd();
  EXPECT_EQ(delivered(1), 4);
}

TEST_F(Flights, AStoneSendsAPictureForEachThatItCountsFor) {
  Scene scene = lineAbove("triple", {"3 4 5 2 3", "5 2 3 4 2"}, {{1, 20}});
  scene.setup.specials = {"0 0 0 0 0", "0 0 3 0 0", "0 0 0 0 0", "0 0 0 0 0", "0 0 0 0 0"};
  begin(scene);
  timeOfWaveEnd();
  // Two plain stones and one that counts three: 1 + 1 + 3.
  EXPECT_EQ(delivered(1), 5);
}

TEST_F(Flights, APictureOnItsWayLandsDuringAPause) {
  begin(lineAbove("line", {"3 4 5 2 3", "5 2 3 4 2"}, {{1, 20}}));
  stepTo(0.35);
  ASSERT_EQ(delivered(1), 0);
  level()->gameJuggler->leaveClock();
  stepTo(2);
  EXPECT_EQ(delivered(1), 3);
  // The cell is still empty, so the board stood still while the pictures landed.
  EXPECT_EQ(stones({{0, 2}}), "-");
  // The board's clock has to run again before settle, or nothing could fall into the gaps.
  mainClock().add(level()->gameJuggler);
  board.settle();
}

TEST_F(Flights, AFullBasketIsCountedBeforeItsWaveEnds) {
  const Scene scene = scenes::basket(2);
  board.open(scene.setup);
  const auto full = basket();
  swipe(scene);
  const double start = timeOf([&] { return full->isTasksFinished(); });
  EXPECT_EQ(stones({{1, 3}, {2, 3}, {1, 4}}), "- - -");
  EXPECT_NEAR(timeOf([] { return reserved(11) == 1; }) - start, 1.2285, 2 * FRAME);
  EXPECT_EQ(stones({{1, 3}, {2, 3}, {1, 4}}), "- - -") << "nothing has fallen";
  timeOfWaveEnd();
  EXPECT_EQ(delivered(11), 1);
  // The two reds and the bubble went with the basket and must not count for their own goals as
  // well.
  EXPECT_EQ(reserved(1) + reserved(57), 0);
}

TEST_F(Flights, ABasketThatWantsMoreStays) {
  const Scene scene = scenes::basket(3);
  begin(scene);
  const double start = timeOf([&] { return basket()->elementsCollected == 2; });
  EXPECT_NEAR(timeOfWaveEnd() - start, 1.0, 2 * FRAME);
  EXPECT_EQ(reserved(11), 0);
  EXPECT_EQ(count(11), 3);
}

TEST_F(Flights, StonesFlyIntoASockOneAfterTheOther) {
  begin(scenes::sock(5));
  const auto sock = sockAt({3, 2});
  EXPECT_EQ(stones({{2, 1}, {2, 2}, {2, 3}}), "- - -");
  for (int flying = 1; flying <= 3; ++flying) {
    EXPECT_NEAR(timeOf([&] { return sock->animatedObjCntr == flying; }), (flying - 1) * 0.05, FRAME);
  }
  const double landed = timeOf([&] { return sock->animatedObjCntr == 0; });
  // This is what the sock still lacks: 5 wanted less the 3 that landed.
  EXPECT_EQ(sock->elemsCount(), 2);
  EXPECT_NEAR(timeOfWaveEnd() - landed, 0.23, 2 * FRAME);
  EXPECT_EQ(reserved(1) + reserved(15), 0);
}

TEST_F(Flights, EachSockBesideAMatchGetsAllItsFreeStonesAndClosesOnce) {
  Scene scene = scenes::sock(1);
  scene.setup.tiles[0] = "2 3 15 5 2";
  scene.setup.specials = {"0 0 0 0 0", "0 0 52 0 0", "0 0 2 0 0", "0 0 0 0 0", "0 0 0 0 0"};
  scene.setup.objects.push_back(
      {.id = 9, .type = 15, .pos = {2, 0}, .dimensions = {1, 1}, .elementTasks = {{1, 7}}});
  begin(scene);
  const auto small = sockAt({3, 2}), large = sockAt({2, 0});
  const auto locked = board.stone({2, 1});
  EXPECT_EQ(locked->lockCount(), 1);
  timeOf([&] { return small->isTasksFinished(); });
  EXPECT_EQ(count(15), 2) << "another candy is still on its way";
  timeOfWaveEnd();
  // The stone at (2, 2) counts two and the one below it counts one, while the locked one stays, so
  // 7 - 3 = 4 are still lacking.
  EXPECT_EQ(large->elemsCount(), 4);
  EXPECT_EQ(count(15), 1);
  EXPECT_EQ(delivered(15), 1);
  EXPECT_FALSE(locked->marked);
}

TEST_F(Flights, ASockMatchOfLockedStonesEnds) {
  Scene scene = scenes::sock(5);
  scene.setup.specials = {"0 0 0 0 0", "0 0 0 0 0", "0 0 52 0 0", "0 0 0 0 0", "0 0 0 0 0"};
  board.open(scene.setup);
  const auto action = make<SockNewAction>(OneMatchData{.coordinates = {{2, 2}}});
  BaseAction::addAndStart(action);
  // No frame has been stepped: with no free stone to send, the action has to finish within its own
  // start.
  EXPECT_TRUE(action->isDisposed());
  EXPECT_EQ(board.stone({2, 2})->lockCount(), 1);
}

TEST_F(Flights, ThePaintersLastParticleReportsEvenOnAnEmptyCell) {
  board.open(scenes::nuts().setup);
  int reports = 0;
  BaseAction::handler().allColorsAreChanged.addListener([&] { ++reports; });
  const ColorKillerData sweep{.killCoords = {{0, 0}}, .needCreateSomefing = true, .creationType = 4};
  // The cell is emptied before the action starts, so the only particle finds no stone to paint.
  discardStone(board.stone({0, 0}));
  BaseAction::addAndStart(make<AfterFlyRrefarb>(sweep, 0));
  EXPECT_EQ(reports, 1);
}

}  // namespace
