/*
 * Checks the order in which the list of actions starts them and when it reports that a wave has
 * ended. Scripted actions write their names into a log as they start, and the handler's
 * allActionsEnded adds an exclamation mark, so one string shows order, repeats and the end. An
 * action ends either within its start or when the test calls end.
 */
#include "PatternTest.h"
#include "actions/BaseAction.h"
#include "player/SimulatedPlayer.h"

namespace {

class ActionListTest : public PatternTest {
 protected:
  struct Scripted : BaseAction {
    void run() override { onStart(); }
    void end() { onFinishDelay(); }
    std::function<void()> onStart;
  };

  void SetUp() override {
    PatternTest::SetUp();
    board.open(QuietBoard::setup());
    handler().allActionsEnded.addListener([this] { log += '!'; });
  }
  Ref<Scripted> add(char name, int priority, bool endsAtOnce, Callback onEnd = nullptr) {
    const auto action = make<Scripted>();
    action->priority = priority;
    // Holds a plain pointer, because a counted reference inside the action's own callback would
    // keep the action alive for good.
    action->onStart = [this, name, endsAtOnce, self = action.get()] {
      log += name;
      // Comes before the action's own end, so the list is started again while this one is still
      // running.
      if (name == startsTheList) handler().startActions();
      if (endsAtOnce) self->end();
    };
    handler().addAction(action, std::move(onEnd));
    return action;
  }

  std::string log;  // names as they start, and a mark for the end of the wave
  char startsTheList = 0;
};

TEST_F(ActionListTest, TheHigherPriorityStartsFirstAndTheWaveEndsOnceAfterTheLast) {
  const auto slow = add('a', 0, false);
  add('b', 0, true);
  const auto urgent = add('P', 1, false);
  handler().startActions();
  // P leads by its priority; among equals the one added last starts first, so b comes before a.
  EXPECT_EQ(log, "Pba");
  EXPECT_THAT(*handler().getActionsStr(),
              testing::StartsWith("Count of other actions: 2\n>> ACTION: #0; name:"));

  urgent->end();
  // A second end must not count for another action, or the wave would be over while the slow one
  // still runs.
  urgent->end();
  EXPECT_EQ(log, "Pba");
  slow->end();
  // Starting an empty list must not report a second end.
  handler().startActions();
  EXPECT_EQ(log, "Pba!");
  EXPECT_FALSE(handler().getActionsStr());
}

TEST_F(ActionListTest, AnActionMayStartTheListFromInside) {
  for (const char name : {'a', 'P', 'b', 'Q', 'c'}) add(name, std::isupper(name) ? 1 : 0, true);
  // Takes effect although the actions are already added, since each reads the field when it
  // starts. Q then starts P, c, b and a from inside, and each still runs once, with one end for
  // the whole wave.
  startsTheList = 'Q';
  handler().startActions();
  EXPECT_EQ(log, "QPcba!");
}

TEST_F(ActionListTest, AnActionWithItsOwnListenerDoesNotEndTheWave) {
  // With a listener of its own the action has to be removed by that listener. This empties the
  // list but does not raise allActionsEnded, so no mark follows the name.
  add('a', 0, true, [](BaseAction* action) { handler().remAction(*action); });
  handler().startActions();
  EXPECT_EQ(log, "a");
  EXPECT_EQ(handler().getActions(), 0);
}

TEST_F(ActionListTest, TheEndOfTheLevelDestroysWhatStillRuns) {
  const auto running = add('a', 0, false);
  handler().startActions();
  board.leave();
  EXPECT_TRUE(running->isDisposed());
  // An end that comes after the level is gone must not reach the handler's listener, so the log
  // stays without its mark.
  running->end();
  EXPECT_EQ(log, "a");
}

TEST_F(ActionListTest, AStepWithoutAnActionSettlesAllTheSame) {
  board.open(pattern({"45 . . .", ". . . ."}));
  SimulatedPlayer::play({{0, 0}, {0, 0}});  // it is invisible, so no finger finds it
  board.settle();
  // The step from the cell to itself still counts as a move once the board has settled.
  EXPECT_EQ(level()->doneMoveCount(), 1);
}

}  // namespace
