/*
 * Runs tweens on a clock that the tests move frame by frame, and checks the values they write, the
 * order of their calls and what they keep alive. A tween does nothing until it is on the clock;
 * move() makes one and puts it there, while say() gives callbacks that leave a word in a list. Six
 * frames are 0.1 s, from which the expected values follow. The last test needs no clock, since a
 * Timeline2 is set to its progress directly.
 */
#include <gmock/gmock.h>

#include "platform/display/Container.h"
#include "platform/display/Timeline2.h"
#include "platform/display/Tween.h"

using testing::ElementsAre;

namespace {

constexpr double FRAME = 1.0 / 60;

class TweenTest : public testing::Test {
 protected:
  void advance(int frames) {
    while (frames-- > 0) clock->advanceTime(FRAME);
  }
  // The tween is already on the clock when it is returned, but delays and callbacks can still be
  // added before the next advance.
  Ref<Tween> move(const Ref<Node>& node, double seconds, Prop property, double value) {
    auto tween = make<Tween>(node, seconds);
    tween->to(property, value);
    clock->add(tween);
    return tween;
  }
  Callback say(std::string word) {
    return [this, word] { said.push_back(word); };
  }
  Ref<Clock> clock = make<Clock>();
  Ref<Container> stone = make<Container>();
  std::vector<std::string> said;
};

// Keeps its own movement as a field, as many parts of the game do.
class Mover : public Object {
 public:
  void start(Clock& clock) {
    tween_ = make<Tween>(part_, 1);
    tween_->to(Prop::x, 1)
        ->onEnd(bind(this, &Mover::ended))
        ->then(make<Tween>(part_, 1)->onEnd(bind(this, &Mover::ended)));
    clock.add(tween_);
    call_ = clock.call(1, bind(this, &Mover::ended));
  }
  void ended() {}

 private:
  Ref<Container> part_ = make<Container>();
  Ref<Tween> tween_;
  Ref<DelayedCall> call_;
};

}  // namespace

// Two stones change places in two parts each; the second part starts where the first one ended.
TEST_F(TweenTest, ASwapInTwoParts) {
  const auto other = make<Container>();
  other->setX(100);
  for (const auto& [node, way] : {std::pair{stone, 100.0}, {other, -100.0}}) {
    const double from = node->x();
    move(node, 0.1, Prop::x, from + way / 2);
    move(node, 0.1, Prop::x, from + way)->delay(0.1);
  }
  advance(6);
  EXPECT_EQ(stone->x(), 50);
  advance(3);
  // Halfway from 50 to 100. A second part that had taken its start value when it was made would go
  // from 0 and stand at 50 here.
  EXPECT_NEAR(stone->x(), 75, 1e-9);
  EXPECT_NEAR(other->x(), 25, 1e-9);
  advance(3);
  EXPECT_EQ(stone->x(), 100);
  EXPECT_EQ(other->x(), 0);
}

TEST_F(TweenTest, EndsOnceThenStartsWhatFollows) {
  const auto next = make<Tween>(stone, 0.1);
  next->to(Prop::scale, 3)->onEnd(say("next"));
  const auto first = move(stone, 0.1, Prop::alpha, 0.25);
  // The test never adds the second tween itself; the end of the first one puts it on the clock.
  first->onEnd(say("first"))->then(next);
  advance(6);
  EXPECT_THAT(said, ElementsAre("first"));
  EXPECT_EQ(stone->alpha(), 0.25);
  EXPECT_FALSE(clock->contains(first.get()));
  EXPECT_TRUE(clock->contains(next.get()));
  advance(20);
  EXPECT_THAT(said, ElementsAre("first", "next"));
  EXPECT_EQ(stone->scaleY(), 3);

  // A wait, and a movement without length, end in the next advance.
  clock->add(make<Tween>(stone, 0)->onEnd(say("wait")));
  move(stone, 0, Prop::y, 9);
  advance(1);
  EXPECT_EQ(said.back(), "wait");
  EXPECT_EQ(stone->y(), 9);
}

TEST_F(TweenTest, WhatIsRemovedKeepsItsValuesAndCallsNothing) {
  // The sixth of twelve updates, so x stops at 50. It removes the waiting movement of y as well,
  // from inside a running advance.
  move(stone, 0.2, Prop::x, 100)->onEnd(say("moved"))->onUpdate([&, count = 0]() mutable {
    if (++count == 6) clock->removeTweens(stone);
  });
  move(stone, 0.1, Prop::y, 100)->delay(0.1)->onEnd(say("waited"));
  // Shorter than one frame, so its first update is also its last. Cancelled in there, it must
  // still not call its end.
  const auto cancelled = move(stone, 0.01, Prop::x, 7);
  cancelled->onUpdate([&] { cancelled->cancel(); })->onEnd(say("cancelled"));
  advance(30);
  EXPECT_NEAR(stone->x(), 50, 1e-9);
  EXPECT_EQ(stone->y(), 0);
  EXPECT_TRUE(said.empty());
}

TEST_F(TweenTest, AnErrorStopsTheMovementButNotWhatWaitsForItsEnd) {
  int errors = 0;
  // Kept under a name, because the same callback is needed to disconnect it. It refers to a local
  // variable and must not stay connected after the test.
  const Callback listener = [&] { ++errors; };
  onUncaughtError().connect(listener);
  const auto tween = make<Tween>(stone, 0.1);
  // The setter fails whenever it is called, so a count of one error after ten frames shows that
  // the movement stopped at once.
  tween->to([] { return 0.0; }, [](double) { throw Error("broken on purpose"); }, 1)->onEnd(say("end"));
  clock->add(tween);
  advance(10);
  onUncaughtError().disconnect(listener);
  EXPECT_EQ(errors, 1);
  EXPECT_THAT(said, ElementsAre("end"));
}

TEST_F(TweenTest, KeepsItsTargetOnlyWhileItMoves) {
  WeakRef<Container> lonely;
  {
    // The local Ref goes with this block, which leaves the tween as the only holder of the node.
    const auto node = make<Container>();
    lonely = node;
    move(node, 0.1, Prop::x, 1);
  }
  advance(3);
  EXPECT_FALSE(lonely.expired());
  advance(3);
  EXPECT_TRUE(lonely.expired());

  // An owner that keeps its tween as a field is free once the clock has dropped it.
  WeakRef<Mover> owner;
  {
    const auto mover = make<Mover>();
    owner = mover;
    mover->start(*clock);
  }
  advance(3);
  EXPECT_FALSE(owner.expired());
  // The movement and the delayed call last 1 s and are cut off after three frames. Their callbacks
  // hold the mover, which holds them in turn, so dropping the clock has to break that ring.
  clock = nullptr;
  EXPECT_TRUE(owner.expired());
}

TEST_F(TweenTest, ACurvedPathPassesItsMiddle) {
  stone->setPosition(0, 100);
  // The path goes through the middle point itself and reaches it at half time. At a quarter of the
  // time y is 100 * (1 - 0.5)^2 = 25, where a straight line would give 50.
  clock->add(make<Tween>(stone, 0.2)->along({100, 0}, {200, 100}));
  advance(3);
  EXPECT_NEAR(stone->x(), 0.5 * (100 - 50) + 0.25 * 100, 1e-6);
  EXPECT_NEAR(stone->y(), 25, 1e-6);
  advance(3);
  EXPECT_NEAR(stone->x(), 100, 1e-6);
  EXPECT_NEAR(stone->y(), 0, 1e-6);
  advance(6);
  EXPECT_EQ(stone->x(), 200);
}

TEST(Timeline2Test, RunsForwardAndBackFromWhatTheNodeHeld) {
  const auto cloud = make<Container>();
  cloud->setX(10);
  // The first state is reached at 0.5, the second at 1, and each half slows down: at 0.25 three
  // quarters of the way from 10 to 20 are done, which gives 17.5. Progress outside 0 to 1 stops at
  // the ends, and -1 brings back the x and alpha the node had at the start.
  Timeline2 timeline(cloud, {.x = 20, .alpha = 0.5}, {.x = 40, .alpha = 0});
  for (const auto& [progress, x] :
       {std::pair{0.25, 17.5}, {0.5, 20.0}, {2.0, 40.0}, {0.75, 35.0}, {-1.0, 10.0}}) {
    timeline.setProgress(progress);
    EXPECT_DOUBLE_EQ(cloud->x(), x) << progress;
  }
  EXPECT_EQ(cloud->alpha(), 1);
}
