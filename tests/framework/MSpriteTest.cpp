/*
 * Checks how MSprite turns touches into swipes, presses, roll-outs, releases and clicks. Pixels
 * enter through a TouchRouter on a Stage that holds one sprite; its events append words to heard,
 * and the order of that list is what the tests compare. Main's scale is global, so TearDown sets
 * it back to 1.
 */
#include "framework/MSprite.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

#include "app/Main.h"
#include "platform/display/Shapes.h"
#include "platform/display/Stage.h"

namespace {

using testing::ElementsAre;

class MSpriteTest : public testing::Test {
 protected:
  void SetUp() override {
    Main::scaleX = Main::scaleY = 0.5;  // two stage units a pixel
    const auto picture = make<Shapes>();
    picture->rect(0, 0, 500, 500, 0);
    sprite->addChild(picture);
    stage->addChild(sprite);
    sprite->onSwipeSide.addListener([this](Object*, std::string side) { heard.push_back(side); });
  }
  void TearDown() override { Main::scaleX = Main::scaleY = 1; }

  // Turns stage units into pixels around the press at (100, 100): the way (30, 0) becomes pixel
  // (115, 100). It moves touch 1, so the press has to use that id and that point.
  void move(double x, double y) { touches.move(1, {100 + x / 2, 100 + y / 2}); }
  // The swipe of a press that moves there, in stage units; or none.
  std::string swipe(Point way) {
    heard.clear();
    touches.down(1, {100, 100}, 0);
    move(way.x, way.y);
    // Goes on to twice the distance in the same direction. A sprite that reported a swipe at every
    // move would give "twice" here, so a press is held to one report.
    move(2 * way.x, 2 * way.y);
    touches.up(1, {100, 100}, 0);
    return heard.empty() ? "" : heard.size() > 1 ? "twice" : heard.front();
  }

  Ref<Stage> stage = make<Stage>();
  Ref<MSprite> sprite = make<MSprite>(true);
  TouchRouter touches{*stage};
  std::vector<std::string> heard;
};

TEST_F(MSpriteTest, ReadsFourDirectionsWithGapsBetweenThem) {
  struct Case {
    double degrees;
    std::string side;
  };
  // Angles turn towards positive y, which is down: 61 degrees give about (14.5, 26.2), hence
  // sw_down. Most pairs sit one degree either side of an edge, so right ends between 29 and 31 and
  // down between 114 and 116.
  const Case cases[] = {{0, "sw_right"},  {29, "sw_right"}, {31, ""},         {59, ""},
                        {61, "sw_down"},  {114, "sw_down"}, {116, ""},        {161, "sw_left"},
                        {209, "sw_left"}, {211, ""},        {249, ""},        {251, "sw_up"},
                        {289, "sw_up"},   {291, ""},        {331, "sw_right"}};
  for (const auto& [degrees, side] : cases) {
    const double angle = degrees * std::numbers::pi / 180;
    EXPECT_EQ(swipe({30 * std::cos(angle), 30 * std::sin(angle)}), side) << degrees;
  }
}

TEST_F(MSpriteTest, ASwipeNeedsItsWayFromThePress) {
  touches.down(1, {100, 100}, 0);
  // 24 units are too few and 25, further down, are enough, so the threshold lies between them.
  move(24, 0);
  EXPECT_THAT(heard, ElementsAre());
  move(21.3, 21.3);  // far enough, but in a gap
  EXPECT_THAT(heard, ElementsAre());
  // The distance counts from the press, not from the last point: from (21.3, 21.3) this step is
  // only about 21.6 long and leads mainly left, yet the answer is down.
  move(0, 25);
  EXPECT_THAT(heard, ElementsAre("sw_down"));
}

TEST_F(MSpriteTest, EveryPressEndsAsAClick) {
  const auto note = [this](const char* name) { return [this, name] { heard.push_back(name); }; };
  sprite->onPress.addListener(note("press"));
  sprite->onRollOut.addListener(note("out"));
  sprite->onReleaseOutSide.addListener(note("release"));
  sprite->onClick.addListener(
      [this](Object*, const Touch& touch) { heard.push_back(std::to_string(touch.tapCount)); });
  sprite->onDoubleClick.addListener(note("double"));

  touches.down(1, {100, 100}, 0);
  // A second finger lands while the first is down. It gives no "press" of its own, but at the end
  // it gets its own "out", "release" and "1".
  touches.down(2, {100, 100}, 0);
  move(60, 0);
  touches.endTouches();
  EXPECT_THAT(heard, ElementsAre("press", "sw_right", "out", "release", "1", "out", "release", "1"));

  heard.clear();
  // Five seconds later the tap count starts at 1 again; the press 0.1 s after that counts as 2,
  // and "double" follows its click.
  touches.down(1, {100, 100}, 5);
  touches.up(1, {100, 100}, 5);
  touches.down(1, {100, 100}, 5.1);
  touches.up(1, {100, 100}, 5.1);
  EXPECT_THAT(heard, ElementsAre("press", "out", "release", "1", "press", "out", "release", "2", "double"));
}

TEST_F(MSpriteTest, TellsALeavingPointerFromTheEndOfAPress) {
  // Listeners tell the two cases by the event: it is set when the pointer moves off the sprite and
  // null when a press ends.
  sprite->onRollOut.addListener(
      [this](Object*, const TouchEvent* event) { heard.push_back(event ? "left" : "ended"); });
  touches.hover({100, 100});
  touches.hover({900, 900});
  touches.down(1, {100, 100}, 0);
  touches.up(1, {100, 100}, 0);
  EXPECT_THAT(heard, ElementsAre("left", "ended"));
}

TEST_F(MSpriteTest, MayEndInItsOwnClick) {
  // The exchange empties the member before dispose() runs, so the fixture keeps no reference to
  // the ended sprite. The release comes before the click, so the click must then stay away.
  sprite->onReleaseOutSide.addListener([this] { std::exchange(sprite, nullptr)->dispose(); });
  sprite->onClick.addListener([this] { heard.push_back("click"); });
  touches.down(1, {100, 100}, 0);
  touches.up(1, {100, 100}, 0);
  EXPECT_THAT(heard, ElementsAre());
}

}  // namespace
