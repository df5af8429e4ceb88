/*
 * Connects callbacks that note a word, moves a Program on through its Driver, and compares the
 * words in their order. Turns, frames and clocks are heard only during step(), while activation
 * and resizing are heard at once. The later tests make their own Program or Driver, to watch how a
 * run ends and what it costs in draw calls, memory and living objects.
 */
#include <gmock/gmock.h>

#include "platform/base/Clock.h"
#include "platform/device/Driver.h"
#include "platform/device/Phone.h"
#include "platform/device/Timer.h"
#include "platform/display/Shapes.h"
#include "platform/display/Touch.h"
#include "platform/display/Tween.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ProgramTest : public testing::Test {
 protected:
  Callback say(const std::string& word) {
    return [this, word] { said.push_back(word); };
  }
  // Empties the list while handing it out, so the next expectation sees only the words said since.
  std::vector<std::string> take() { return std::exchange(said, {}); }
  Driver driver{{.width = 400, .height = 600, .drawing = false}};
  std::vector<std::string> said;
};

}  // namespace

TEST_F(ProgramTest, APassRunsTurnsThenTheFrameThenTheClocks) {
  program().createRoot([this] {
    say("root")();
    return make<Container>();
  });
  program().onRootCreated.connect(say("created"));
  // createRoot() only keeps the function; the first pass calls it and then tells onRootCreated.
  EXPECT_THAT(said, IsEmpty());
  driver.step();
  EXPECT_THAT(take(), ElementsAre("root", "created"));
  EXPECT_TRUE(program().root()->isOnStage());

  program().start();
  freeClock().call(0, say("free clock"));
  mainClock().call(0, say("main clock"));
  program().onFrame.connect(say("frame"));
  // A turn queued by a running turn waits for the next pass, so "later turn" comes after both
  // clocks. The clock calls are one-off and stay out of the second pass.
  program().queueTurn([this] {
    say("turn")();
    program().queueTurn([this] { say("later turn")(); });
  });
  driver.step(2);
  EXPECT_THAT(take(), ElementsAre("turn", "frame", "main clock", "free clock", "later turn", "frame"));

  // Stopping silences onFrame and the main clock, while the free clock runs on.
  program().stop();
  freeClock().call(0, say("free clock"));
  mainClock().call(0, say("main clock"));
  driver.step();
  EXPECT_THAT(take(), ElementsAre("free clock"));
}

TEST_F(ProgramTest, AnErrorEndsOneCallbackOnly) {
  program().start();
  program().onFrame.connect([] { throw Error("in a frame"); });
  program().onFrame.connect(say("frame"));
  // A thrown int is no exception class at all, yet it must be caught and counted like the Error
  // from the frame.
  program().queueTurn([] { throw 1; });
  program().queueTurn([this] { say("turn")(); });
  driver.step();
  EXPECT_THAT(said, ElementsAre("turn", "frame"));
  EXPECT_EQ(driver.errors().size(), 2u);
}

TEST_F(ProgramTest, ActivationTellsOncePerChangeAndInOrder) {
  program().start();
  // isActive() must already be false when the signal comes, or "active?" would be heard.
  program().onDeactivated.connect([this] { said.push_back(program().isActive() ? "active?" : "off"); });
  program().onActivated.connect(say("on"));
  program().whenActive(say("at once"));
  driver.activate();
  EXPECT_THAT(take(), ElementsAre("at once"));

  driver.deactivate();
  driver.deactivate();
  // Neither the wait nor ten steps make this timer tick while the program is inactive; it comes in
  // the first step after activation.
  after(50, say("timer"));
  program().whenActive(say("first"));
  program().whenActive(say("second"));
  program().onFrame.connect(say("frame"));
  driver.wait(1);
  driver.step(10);
  EXPECT_THAT(take(), ElementsAre("off"));
  driver.activate();
  EXPECT_THAT(take(), ElementsAre("on", "first", "second"));
  driver.step();
  EXPECT_THAT(take(), ElementsAre("timer", "frame"));
}

TEST_F(ProgramTest, QuittingEndsItAfterTheRunningTurn) {
  // Both timers fall due within the first step of about 16.7 ms, yet quit() lets only the running
  // callback finish.
  after(10, [this] {
    program().quit();
    say("quit")();
  });
  after(11, say("too late"));
  driver.step(5);
  EXPECT_THAT(said, ElementsAre("quit"));
}

TEST_F(ProgramTest, ABackKeyThatNobodySuppressesEndsTheProgram) {
  const Callback stay = [](KeyPress& press) { press.suppress(); };
  program().onKeyDown.connect(stay);
  driver.back();
  EXPECT_FALSE(driver.hasEnded());
  program().onKeyDown.disconnect(stay);
  driver.back();
  EXPECT_TRUE(driver.hasEnded());
  // A step after the end throws, so a test that waits for something that never comes cannot hang.
  const auto waitForEver = [this] {
    while (true) driver.step();
  };
  EXPECT_THROW(waitForEver(), Error);
}

TEST_F(ProgramTest, TheOverlayKeepsItsTouchesFromTheGame) {
  const auto listen = [this](Container& layer, double width, const std::string& name) {
    const auto shape = make<Shapes>();
    shape->rect(0, 0, width, 600, 0xFFFFFF);
    // The first number noted is the phase: 1 began, 2 moved, 3 ended. A null touch would be noted
    // as "left", which the expectations below don't allow, since a held finger stays with its
    // node.
    shape->onTouch.connect([this, name, node = shape.get()](const TouchEvent& event) {
      const Touch* touch = event.touch(node);
      said.push_back(!touch ? name + " left"
                            : name + " " + std::to_string(static_cast<int>(touch->phase)) + " " +
                                  std::to_string(static_cast<int>(touch->place.x)));
    });
    layer.addChild(shape);
  };
  listen(program().stage(), 400, "game");
  listen(program().overlay(), 100, "overlay");
  driver.down(50, 10);
  driver.move(200, 10);  // off the overlay, but still its finger
  driver.up();
  EXPECT_THAT(take(), ElementsAre("overlay 1 50", "overlay 2 200", "overlay 3 200"));

  // Two moves before one step are told as one, at 220. Both deactivating and lifting follow, but
  // the touch ends only once.
  driver.down(200, 10);
  driver.move(210, 10);
  driver.move(220, 10);
  driver.step();
  driver.deactivate();
  driver.up();
  EXPECT_THAT(take(), ElementsAre("game 1 200", "game 2 220", "game 3 220"));
}

TEST_F(ProgramTest, AResizedWindowResizesTheStage) {
  program().onResize.connect([this](int width, int height) {
    said.push_back(std::to_string(width) + "x" + std::to_string(height));
  });
  driver.resize(300, 500);
  EXPECT_THAT(said, ElementsAre("300x500"));
  EXPECT_EQ(program().screenWidth(), 300);
}

// A save that failed waits for the next deactivation: the player may leave before.
TEST(RunTest, EndsWithADeactivation) {
  Program program;
  int deactivations = 0;
  program.onDeactivated.connect([&] { ++deactivations; });
  program.queueTurn([&] { program.quit(); });
  program.run();
  EXPECT_EQ(deactivations, 1);
}

// What keeps the game smooth on a phone.
TEST(DriverTest, AFrameFullOfMovementTakesOneCallAndNoMemory) {
  Driver driver({.width = 200, .height = 300});
  const auto texture = Texture::fromPicture({8, 8, std::vector<std::uint8_t>(4 * 8 * 8, 255)});
  for (int i = 0; i < 1000; ++i) {
    // Parts 4 to 7 wide differ in size but come from one texture, so they can share a draw call.
    const auto image = make<Image>(texture->part({0, 0, 4.0 + i % 4, 4}));
    program().stage().addChild(image);
    mainClock().add(make<Tween>(image, 100)->to(Prop::x, i % 200)->to(Prop::rotation, 50));
  }
  program().start();
  driver.step(5);
  // The first steps may still allocate; from here on the count must not move. A count of zero
  // would mean that nothing is counted, and the comparison below would prove nothing.
  const long before = Driver::allocations();
  ASSERT_GT(before, 0);
  driver.step(60);
  EXPECT_EQ(Driver::allocations(), before);
  EXPECT_EQ(driver.counters().drawCalls, 1);
}

// Hundreds of runs in one process: each leaves what it found.
TEST(DriverTest, ARunLeavesNothingBehind) {
  const auto run = [] {
    Driver driver({.width = 200, .height = 300});
    program().createRoot([] { return make<Container>(); });
    program().start();
    mainClock().call(1000, [] {});
    const auto timer = make<Timer>(10);
    timer->start();
    const auto forgotten = make<Container>();
    forgotten->addChild(make<Shapes>());
    program().atEnd([forgotten] { forgotten->dispose(); });
    http().send(
        {.address = "https://nowhere"}, [] {}, [] {});
    phone().analytics->event("start");
    driver.step(3);
    driver.deactivate();
  };
  // The first run is left out of the comparison, since it may create what then lives as long as
  // the process.
  run();
  const long before = Driver::livingObjects();
  for (int i = 0; i < 100; ++i) run();
  EXPECT_EQ(Driver::livingObjects(), before) << Driver::livingByClass();
}
