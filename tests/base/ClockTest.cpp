/*
 * Moves a clock on frame by frame and notes which delayed calls run, and in what order. The tests
 * fix what happens when calls are added, cancelled or purged, or a whole clock is removed, in the
 * middle of an advance. The last test checks the easing curves.
 */
#include <gmock/gmock.h>

#include "platform/base/Clock.h"
#include "platform/base/Easing.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr double FRAME = 1.0 / 60;

class ClockTest : public testing::Test {
 protected:
  void advance(int frames) {
    while (frames-- > 0) clock->advanceTime(FRAME);
  }
  Callback say(std::string word) {
    return [this, word] { said.push_back(word); };
  }
  Ref<Clock> clock = make<Clock>();
  std::vector<std::string> said;
};

}  // namespace

TEST_F(ClockTest, WhatIsDueInOneAdvanceRunsInTheOrderOfAdding) {
  // The later one is added first: five frames, 0.083 s, reach neither, and the sixth makes both
  // due, so the order of adding can show.
  clock->call(0.1, say("late"));
  clock->call(0.09, say("early"));
  advance(5);
  EXPECT_THAT(said, IsEmpty());
  advance(1);  // six frames add up to slightly less than 0.1
  EXPECT_THAT(said, ElementsAre("late", "early"));
  advance(10);
  EXPECT_EQ(said.size(), 2u);
}

TEST_F(ClockTest, ChangesInsideAnAdvance) {
  Ref<DelayedCall> removed;
  // Captures `removed` by reference, because it is filled only after this call has been added. The
  // call cancelled here would be next in the same advance, and the one added here must wait for
  // the following advance.
  clock->call(0, [&] {
    removed->cancel();
    clock->call(0, say("added meanwhile"));
  });
  removed = clock->call(0, say("removed meanwhile"));
  clock->call(0, say("stays"));
  advance(1);
  EXPECT_THAT(said, ElementsAre("stays"));
  advance(1);
  EXPECT_THAT(said, ElementsAre("stays", "added meanwhile"));

  clock->call(0, [&] { clock->purge(); });
  clock->call(0, say("purged"));
  advance(2);
  EXPECT_EQ(said.size(), 2u);
}

TEST_F(ClockTest, AClockTakenOffStandsStillAtOnceAndGoesOnWhenPutBack) {
  const auto level = make<Clock>();
  clock->add(level);
  // The level's clock is taken off by its own call, so "frozen", due in the same advance, must
  // stay waiting until the clock is put back.
  level->call(0, [&] { clock->remove(level); });
  level->call(0, say("frozen"));
  advance(3);
  EXPECT_THAT(said, IsEmpty());
  clock->add(level);
  advance(1);
  EXPECT_THAT(said, ElementsAre("frozen"));
  // The level already runs inside `clock`; the other way round as well would make a circle.
  EXPECT_THROW(level->add(clock), Error);
}

TEST_F(ClockTest, AThrowingCallRunsOnceAndStopsNobodyElse) {
  int runs = 0;
  clock->call(0, [&] {
    ++runs;
    throw Error("broken on purpose");
  });
  clock->call(0, say("next"));
  advance(3);
  EXPECT_EQ(runs, 1);
  EXPECT_THAT(said, ElementsAre("next"));
}

TEST_F(ClockTest, ADelayedCallKeepsItsObjectUntilItHasRun) {
  struct Late : Object {
    void work() { ++done; }
    int done = 0;
  };
  auto object = make<Late>();
  const WeakRef<Late> watched = object;
  clock->call(FRAME, bind(object, &Late::work));
  object = nullptr;
  // The waiting call alone keeps the object now, although the same bind in a signal would not.
  EXPECT_FALSE(watched.expired());
  advance(1);
  EXPECT_TRUE(watched.expired());
}

TEST(EasingTest, EveryCurveStartsAt0EndsAt1AndMeetsInTheMiddle) {
  for (const Easing ease :
       {Ease::linear, Ease::quadIn, Ease::quadOut, Ease::cubicIn, Ease::cubicOut, Ease::cubicInOut,
        Ease::backIn, Ease::backOut, Ease::backInOut, Ease::slowMiddle}) {
    EXPECT_NEAR(ease(0), 0, 1e-12);
    EXPECT_NEAR(ease(1), 1, 1e-12);
    // Curves made of pieces must not jump where the pieces meet. Two points 2e-9 apart differ far
    // less than 1e-6 on any curve of moderate slope, so only a gap fails.
    for (const double joint : {0.35, 0.5, 0.65}) EXPECT_NEAR(ease(joint - 1e-9), ease(joint + 1e-9), 1e-6);
  }
}
