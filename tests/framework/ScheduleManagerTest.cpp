/*
 * Checks in which order and how often ScheduleManager calls its tasks, with ThinkProcessor running
 * them and mainClock() timing the pauses. Tasks made by task() append their letter to order, so
 * that string is the history of a test. Processor and clock outlive a test, so TearDown destroys
 * the one and purges the other.
 */
#include "framework/ScheduleManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/ThinkProcessor.h"

namespace {

class ScheduleManagerTest : public testing::Test {
 protected:
  void TearDown() override {
    ThinkProcessor::destroy();
    mainClock().purge();
  }
  // One frame: tasks first, then the clock.
  static void frames(int count, double seconds = 0.1) {
    for (int i = 0; i < count; ++i) {
      ThinkProcessor::getInstance()->update();
      mainClock().advanceTime(seconds);
    }
  }
  // Notes its name at every call and is done at the call of that number; 0: never.
  ScheduleManager::Task task(char name, int lastCall) {
    // The count lives inside the mutable lambda. With lastCall 3 the third call returns true; with
    // 0 nothing matches, as the first comparison is already with 1.
    return [this, name, lastCall, calls = 0]() mutable {
      order += name;
      return ++calls == lastCall;
    };
  }

  std::string order;
  Ref<ScheduleManager> schedule = make<ScheduleManager>();
};

TEST_F(ScheduleManagerTest, RunsOneTaskAfterTheOther) {
  schedule->addTask(task('A', 3));
  // B never says it is done, yet an instant task leaves after one call: ten frames give three A,
  // one B and six C.
  schedule->addInstantTask(task('B', 0));
  schedule->addTask(task('C', 0));
  frames(10);
  EXPECT_EQ(order, "AAABCCCCCC");
  schedule->free();
  frames(5);
  EXPECT_EQ(order, "AAABCCCCCC");
}

TEST_F(ScheduleManagerTest, APauseHoldsWhatIsBehindItAndEndsWithFree) {
  schedule->addPause(0.7);
  schedule->addInstantTask(task('D', 0));
  // The seventh advance completes the 0.7 s, but after that frame's tasks, so D has to wait for
  // the eighth.
  frames(7);
  EXPECT_EQ(order, "");
  frames(1);
  EXPECT_EQ(order, "D");
  frames(1);

  schedule->addPause(0.5);
  schedule->free();
  schedule->addTask(task('E', 0));
  frames(20);
  EXPECT_EQ(order, "D" + std::string(20, 'E')) << "the old pause must not drop the new task";
}

TEST_F(ScheduleManagerTest, TasksMayChangeTheQueueTheyRunIn) {
  schedule->addTask([&] {
    order += 'u';
    schedule->addUrgentTask(task('x', 1));  // the end of this task drops it
    // Being done removes the head of the queue, which is now x. Calls one and two see sizes 1 and
    // 2, return true and lose x; call three sees 3, returns false, and the fourth frame runs x.
    return order.size() < 3;
  });
  frames(4);
  EXPECT_EQ(order, "uuux") << "the third call is not done, so the urgent task stays";

  const auto late = make<ScheduleManager>();
  schedule->free();
  schedule->addTask([&] {
    late->addInstantTask(task('l', 1));
    // Gives up the fixture's reference to the schedule whose task is running, so the pass must
    // cope with that.
    schedule = nullptr;
    return true;
  });
  order.clear();
  frames(1);
  EXPECT_EQ(order, "l") << "one that starts in a pass runs in it";
}

TEST_F(ScheduleManagerTest, ACycleBringsTasksBack) {
  schedule = make<ScheduleManager>(true);
  schedule->addTask(task('a', 0), true);
  schedule->free();
  schedule->addInstantTask(task('a', 0));
  // The flag keeps o out of the cycle: it runs once, while a and b come round again.
  schedule->addInstantTask(task('o', 0), true);
  schedule->addInstantTask(task('b', 0));
  frames(6);
  EXPECT_EQ(order, "aobaba");
}

TEST_F(ScheduleManagerTest, ThereIsOneProcessor) {
  EXPECT_THROW(make<ThinkProcessor>(), Error);
  ThinkProcessor::destroy();
  EXPECT_NO_THROW(make<ThinkProcessor>());
}

}  // namespace
