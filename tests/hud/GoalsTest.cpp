/*
 * Checks how goals are counted and how the children who carry them come, react and leave. A candy
 * is counted twice: reserved first, then delivered, and the cases drive these two steps apart to
 * see which answers follow which. Four goals stand at a time, further ones wait for a place, and a
 * finished goal's child must leave before the next arrives. Cells and children keep separate
 * orders, which is why both are checked.
 */
#include "Seen.h"
#include "animation/PlayedMovie.h"
#include "hud/GameMenu.h"
#include "hud/goals/CharacterPanel.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"

namespace {

using testing::ElementsAre;

class GoalsTest : public BoardTest {
 protected:
  void open(const std::vector<ElementTask>& wanted, int moves = 20) {
    board.open({.tiles = STILL_BOARD, .goals = wanted, .moves = moves});
    driver.step(60);
  }
  static TaskPanel& goals() { return *level()->taskPanel; }
  // Returns the index of the cell that takes the candy, or -1 if no shown goal still wants it. The
  // false marks a reservation, while deliver passes true for a landing.
  static int reserve(int type, int count = 1) { return goals().addCountToElementTask(type, false, count); }
  static int deliver(int type, int count = 1) { return goals().addCountToElementTask(type, true, count); }
  static void collect(int type, int count = 1) {
    reserve(type, count);
    deliver(type, count);
  }
  // The goals of the children that hold a place, from the left.
  static std::vector<int> standing() {
    std::vector<int> types;
    for (const auto& child : level()->characterPanel->getAvailibleChars()) types.push_back(child->taskType());
    return types;
  }
  // Waits for the goal's cell, which comes later than the moment the goal counts as unfinished,
  // because its child has to bring it first.
  void waitUntilShown(int type) {
    ASSERT_TRUE(driver.until([=] { return goals().isColorInTasks(type); }, 600));
  }
};

TEST_F(GoalsTest, TheFifthGoalCountsOnlyOnceItsChildHasBroughtIt) {
  open({{41, 2}, {3, 5}, {61, 4}, {13, 1}, {1, 6}});
  // 2 + 5 + 4 + 1 + 6, so the waiting fifth goal is part of the sum from the start.
  EXPECT_EQ(level()->allTasksCount, 18);
  EXPECT_FALSE(goals().isColorInNonFinishedTasks(1));
  EXPECT_EQ(reserve(1), -1);
  // 41 and 42 both go to cell 0: the goal for 41 takes either type, and one of each fulfils its 2.
  EXPECT_EQ(reserve(42), 0);
  EXPECT_EQ(reserve(41), 0);
  deliver(42);
  deliver(41);
  // Pins the moment of removal: the finished goal is still listed after 22 frames and gone after
  // 26.
  driver.step(22);
  EXPECT_EQ(goals().tasksLen(), 5);
  driver.step(4);
  EXPECT_EQ(goals().tasksLen(), 4);
  EXPECT_EQ(played("SND_TaskComplete"), 1);

  // In between, the new goal is already unfinished but has no cell yet, so it still refuses
  // candies.
  EXPECT_TRUE(goals().isColorInNonFinishedTasks(1));
  EXPECT_FALSE(goals().isColorInTasks(1));
  EXPECT_EQ(reserve(1), -1);
  waitUntilShown(1);
  // The remaining cells moved up and the new one was added at the end, as index 3. Its child,
  // however, took the free place on the far left.
  EXPECT_EQ(reserve(1), 3);
  EXPECT_THAT(standing(), ElementsAre(1, 3, 61, 13));
  // Cell 3 therefore lies left of cell 0. The position is given only if index and type agree, and
  // an index past the end or below zero gives nothing.
  EXPECT_LT(goals().getElemTaskPosByColorAndIndex(3, 1)->x, goals().getElemTaskPosByColorAndIndex(0, 3)->x);
  EXPECT_FALSE(goals().getElemTaskPosByColorAndIndex(3, 2));
  EXPECT_FALSE(goals().getElemTaskPosByColorAndIndex(4, 1));
  EXPECT_FALSE(goals().getElemTaskPosByColorAndIndex(-1, 1));
}

TEST_F(GoalsTest, TheRulesGoByWhatIsReservedThePlayerSeesWhatHasLanded) {
  open({{1, 1}, {2, 3}});
  // The goal wants 3. The first two leave room, so the next two are accepted together although
  // they make 4. Only then is the goal full and answers -1.
  EXPECT_EQ(reserve(2, 2), 1);
  EXPECT_EQ(reserve(2, 2), 1);
  EXPECT_EQ(reserve(2), -1);
  EXPECT_TRUE(goals().isColorInTasks(2));
  EXPECT_FALSE(goals().isColorInNonFinishedTasks(2));
  EXPECT_FALSE(goals().isAllTasksDone());
  collect(1);
  // True although no candy of type 2 has landed yet: reservations alone decide.
  EXPECT_TRUE(goals().isAllTasksDone());
  driver.step(30);
  // The goal for type 1 has left, and the other still shows its full 3.
  EXPECT_THAT(textsOf(goals()), ElementsAre("3"));

  EXPECT_EQ(deliver(2, 2), 0) << "its cell has moved up meanwhile";
  EXPECT_THAT(textsOf(goals()), ElementsAre("1"));
  // One is left and two land, so the display stops at 0 instead of going below.
  deliver(2, 2);
  EXPECT_THAT(textsOf(goals()), ElementsAre("0"));
  // The surplus candy counts here: 1 + 2 + 2.
  EXPECT_EQ(goals().totalGrabCount(), 5);
  EXPECT_EQ(level()->doneTasksCount, 3);
}

TEST(CharactersTest, ALevelAlwaysHasTheSameChildren) {
  const auto children = [](int level, int goals) {
    std::vector<std::string> names;
    for (const int index : CharacterPanel::charactersOf(level, goals))
      names.push_back(CharacterBase::MoviesCharNames[index]);
    return names;
  };
  // The expected names are fixed results, so a change in how the children are drawn shows up here.
  // A child may come twice in one level, as in level 2.
  EXPECT_THAT(children(1, 3), ElementsAre("girl_anim1", "boy_anim3", "boy_anim7"));
  EXPECT_THAT(children(2, 4), ElementsAre("boy_anim1", "girl_anim2", "boy_anim1", "boy_anim3"));
  EXPECT_THAT(children(19, 2), ElementsAre("boy_anim9", "boy_anim8"));
  EXPECT_THAT(children(54, 4), ElementsAre("boy_anim1", "girl_anim1", "boy_anim3", "boy_anim2"));
}

TEST(CharactersTest, AWaitingChildBreathesBetweenGesturesThatDiffer) {
  IdleChoice idle;
  int before = IdleChoice::BREATH_ANIM, lastGesture = 0, gestures = 0;
  for (int i = 0; i < 500; ++i) {
    const int now = idle.next();
    // A gesture may be returned several times in a row and is counted once, at its start. Each
    // start must follow a breath and differ from the gesture before.
    if (now != IdleChoice::BREATH_ANIM && now != before) {
      EXPECT_EQ(before, IdleChoice::BREATH_ANIM);
      EXPECT_NE(now, std::exchange(lastGesture, now));
      ++gestures;
    }
    before = now;
  }
  // Strict alternation would give 250 gestures in 500 draws, so fewer than ten may be lost to
  // repeats.
  EXPECT_GT(gestures, 240) << "repeats are used up for good";
}

TEST_F(GoalsTest, WhenTwoLeaveTogetherBothPlacesAreFilledInTurn) {
  open({{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}});
  EXPECT_THAT(standing(), ElementsAre(1, 2, 3, 4));
  // Each goal asks for one, so a "2" can't come from a goal's own count.
  EXPECT_THAT(textsOf(*level()->gameMenu), testing::Contains("2")) << "the ticket of waiting goals";
  collect(2);
  collect(4);
  waitUntilShown(6);
  // The newcomers take the places of 2 and 4, while 1 and 3 stay where they were.
  EXPECT_THAT(standing(), ElementsAre(1, 5, 3, 6));
  EXPECT_THAT(textsOf(*level()->gameMenu), testing::Not(testing::Contains("2")));
}

TEST_F(GoalsTest, AChildThatIsAskedWhileItSetsItsGoalDownAnswersAfterwards) {
  open({{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 2}, {6, 1}});
  collect(1);
  waitUntilShown(5);
  // Makes sure that the child is still busy setting its goal down. Otherwise the deliveries below
  // would not test what happens to reactions that come too early.
  ASSERT_EQ(goals().taskCells()[3]->character.lock()->currState(), CharacterBase::STATE_TASK_SET_SEC);
  reserve(5, 3);
  for (int i = 0; i < 3; ++i) deliver(5);  // glad, done, and glad once more
  waitUntilShown(6);
  EXPECT_THAT(standing(), ElementsAre(6, 2, 3, 4));
}

TEST_F(GoalsTest, ACandyTooManyDoesNotKeepAChildFromLeaving) {
  open({{1, 1}, {2, 5}});
  reserve(1, 2);
  deliver(1);
  // Five frames after the goal is met, the second candy lands while the child is still there.
  driver.step(5);
  deliver(1);
  EXPECT_TRUE(driver.until([] { return standing() == std::vector{2}; }, 300));
}

TEST_F(GoalsTest, EveryChildKnowsEveryPoseAndKeepsMovingWithoutALevel) {
  // std::ssize is signed. Against an unsigned size, -1 would turn into a huge number and the loop
  // would end before it began.
  for (int index = -1; index < std::ssize(CharacterBase::MoviesCharNames); ++index) {
    for (const auto pose : {CharacterBase::STATE_PRE_LEVEL, CharacterBase::STATE_DEFEAT_DIALOG,
                            CharacterBase::STATE_COMPLETE_DIALOG}) {
      const auto child = make<CharacterBase>(index, nullptr, &mainClock());
      child->nextState = pose;
      child->changeState();
      // This reference outlives the child's own, so the movie can still be asked after destroy()
      // whether it has let go of its clock.
      const auto movie = std::dynamic_pointer_cast<PlayedMovie>(child->content);
      driver.step(200);
      EXPECT_TRUE(movie->isPlaying());
      EXPECT_EQ(child->charAnimID(), index);
      child->destroy();
      EXPECT_FALSE(movie->clock());
    }
  }
}

TEST_F(GoalsTest, WithFiveMovesLeftTheChildrenWorry) {
  open({{1, 9}}, 6);
  const auto movie =
      std::dynamic_pointer_cast<PlayedMovie>(goals().taskCells()[0]->character.lock()->content);
  const auto worries = [&] { return movie->frame() == movie->getFrameForLabel("counter_end2"); };
  // Six moves are one above the limit, so the pose must stay away for the whole wait. Taking one
  // move off must then bring it.
  EXPECT_FALSE(driver.until(worries, 1200));
  level()->addMoves(-1);
  EXPECT_TRUE(driver.until(worries, 1200));
}

}  // namespace
