/*
 * Checks repeating timers and single delayed calls against the Driver's time, where a step takes a
 * sixtieth of a second, so six steps make 100 ms.
 */
#include "platform/device/Timer.h"

#include <gmock/gmock.h>

#include "platform/data/Calendar.h"
#include "platform/device/Driver.h"

namespace {

class TimerTest : public testing::Test {
 protected:
  Driver driver{{.width = 100, .height = 100, .drawing = false}};
  int ticks = 0;
  Callback count = [this] { ++ticks; };
};

}  // namespace

TEST_F(TimerTest, TicksAsOftenAsAskedAndNeverAfterStop) {
  const auto timer = make<Timer>(100, 3);
  timer->onTick.connect(count);
  timer->start();
  driver.step(5);
  EXPECT_EQ(ticks, 0);
  driver.step(1);
  EXPECT_EQ(ticks, 1);
  // Starting again counts anew: one tick from before plus three make 4, though 60 steps have room
  // for ten.
  timer->start();
  driver.step(60);
  EXPECT_EQ(ticks, 4);
  EXPECT_FALSE(timer->isRunning());

  const auto endless = make<Timer>(100);
  endless->onTick.connect([&] {
    ++ticks;
    endless->stop();
  });
  endless->start();
  driver.step(60);
  EXPECT_EQ(ticks, 5);
}

TEST_F(TimerTest, ALateTickComesOnceAndKeepsTheBeat) {
  const auto timer = make<Timer>(1000);
  timer->onTick.connect(count);
  timer->start();
  // The ticks due at 1000, 2000 and 3000 ms become one, and the next is due at 4000, not 1000
  // after the late one: 17 steps reach 3983, 19 reach 4017.
  driver.advanceNow(3700);
  driver.step(1);
  EXPECT_EQ(ticks, 1);
  driver.step(16);  // 3.98 s
  EXPECT_EQ(ticks, 1);
  driver.step(2);
  EXPECT_EQ(ticks, 2);
}

TEST_F(TimerTest, OneCallAfterSomeTimeCanBeCleared) {
  const double start = now();
  const int kept = after(500, count), cleared = after(100, count);
  EXPECT_GT(kept, 0);
  // Clearing twice, or clearing 0, must leave the kept call alone.
  clearAfter(cleared);
  clearAfter(cleared);
  clearAfter(0);
  driver.until([&] { return ticks > 0; });
  EXPECT_NEAR(now() - start, 500, 20);
  driver.step(60);
  EXPECT_EQ(ticks, 1);
}
