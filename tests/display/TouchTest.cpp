/*
 * Feeds fingers with made-up times and places into a TouchRouter and checks who hears what, first
 * for plain nodes, then for scroll areas. listen() writes each notice as a word into one list, and
 * news() hands that list over and empties it, so a check sees just what came since the last one.
 * ScrollTest adds an area with ten rows and moves the main clock by hand, frame by frame. Touch
 * times and clock time are separate there: the drags pass 0 as time and get their speed from the
 * frames between the moves.
 */
#include <gmock/gmock.h>

#include <numbers>

#include "platform/base/Clock.h"
#include "platform/display/ScrollArea.h"
#include "platform/display/Shapes.h"
#include "platform/display/Stage.h"
#include "platform/display/Touch.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr double FRAME = 1.0 / 60;

Ref<Shapes> square(double size) {
  const auto shapes = make<Shapes>();
  shapes->rect(0, 0, size, size, 0xFFFFFF);
  return shapes;
}

class TouchTest : public testing::Test {
 protected:
  // Writes down what a node hears.
  void listen(const Ref<Node>& node, const std::string& name) {
    // The node is captured as a plain pointer, because a Ref in its own listener would keep it
    // alive for good. If the event holds no touch for the node, the pointer has left it.
    node->onTouch.connect([this, name, plain = node.get()](const TouchEvent& event) {
      const Touch* touch = event.touch(plain);
      constexpr const char* phases[] = {"hover", "began", "moved", "ended"};
      heard.push_back(name + " " + (touch ? phases[static_cast<int>(touch->phase)] : "left"));
    });
  }
  std::vector<std::string> news() { return std::exchange(heard, {}); }

  Ref<Stage> stage = make<Stage>();
  TouchRouter fingers{*stage};
  std::vector<std::string> heard;
};

}  // namespace

TEST_F(TouchTest, WhatIsHit) {
  constexpr double eighth = std::numbers::pi / 4;
  // Two traces: mirrored with scale -2, the place 85 lies at (85 - 100) / -2 = 7.5 inside the
  // square. Turned by an eighth, the square becomes a diamond from (0, 0) down to (0, 14.1), so
  // the point (6, 1) misses it and (0, 12) hits it.
  struct Case {
    const char* name;
    std::function<void(Container&, Node&)> set;
    Point place;
    bool hit;
  };
  // A square of 10 in a container at (100, 100).
  const Case cases[] = {
      {"inside", [](Container&, Node&) {}, {105, 105}, true},
      {"outside", [](Container&, Node&) {}, {111, 105}, false},
      {"alpha 0", [](Container& c, Node& n) { c.setAlpha(0), n.setAlpha(0); }, {105, 105}, true},
      {"hidden above", [](Container& c, Node&) { c.setVisible(false); }, {105, 105}, false},
      {"lets touches through", [](Container& c, Node&) { c.setTouchable(false); }, {105, 105}, false},
      {"mirrored", [](Container& c, Node&) { c.setScaleX(-2); }, {85, 105}, true},
      {"turned: beside its corner", [](Container&, Node& n) { n.setRotation(eighth); }, {106, 101}, false},
      {"turned: below it", [](Container&, Node& n) { n.setRotation(eighth); }, {100, 112}, true},
      {"without area", [](Container&, Node& n) { n.setScaleX(0); }, {100, 105}, false},
      {"disposed",
       [](Container& c, Node& n) {
         // The leaf is put back after its end; otherwise the miss would only show that it had left
         // the tree.
         n.dispose(), c.addChild(std::static_pointer_cast<Node>(n.shared_from_this()));
       },
       {105, 105},
       false},
  };
  for (const Case& c : cases) {
    const auto holder = make<Container>();
    const auto leaf = square(10);
    stage->addChild(holder)->setPosition(100, 100);
    holder->addChild(leaf);
    c.set(*holder, *leaf);
    EXPECT_EQ(fingers.down(1, c.place, 0), c.hit) << c.name;
    // The next case uses finger 1 again, so it must not still be down, and the old square must not
    // lie under it.
    fingers.endTouches();
    holder->dispose();
  }
}

TEST_F(TouchTest, TheSwitchedOnClipLimitsTouches) {
  const auto area = make<ScrollArea>(50, 50);
  stage->addChild(area);
  // The square reaches to 100 but the area only to 50, so (70, 70) lies on the part that is cut
  // off.
  area->content()->addChild(square(100));
  EXPECT_FALSE(fingers.down(1, {70, 70}, 0));
  area->setClip(false);
  EXPECT_TRUE(fingers.down(1, {70, 70}, 0));
}

// Whoever heard the beginning hears one end, whatever became of the target.
TEST_F(TouchTest, APathIsFixedWhenTheFingerGoesDown) {
  const auto panel = make<Container>();
  const auto button = square(10), other = square(10);
  listen(panel, "panel");
  listen(button, "button");
  listen(other, "other");
  const std::function<void()> changes[] = {
      [] {},
      [&] { button->setPosition(500, 0); },
      [&] { panel->setVisible(false); },
      [&] { panel->removeFromParent(); },
      [&] { stage->addChild(button); },
  };
  for (const auto& change : changes) {
    // Undoes what the change of the round before did to the panel and the button; the listeners
    // stay connected throughout.
    panel->setVisible(true);
    button->setPosition(0, 0);
    stage->addChild(panel);
    panel->addChild(button);
    fingers.down(1, {5, 5}, 0);
    change();
    // From here on this square lies on top under the finger, yet it hears nothing, as the path was
    // chosen at the beginning.
    stage->addChild(other);
    fingers.move(1, {6, 6});
    fingers.up(1, {900, 900}, 0.1);
    // The finger is already up, so a second up must add nothing to the list.
    fingers.up(1, {900, 900}, 0.1);
    EXPECT_THAT(news(), ElementsAre("button began", "panel began", "button moved", "panel moved",
                                    "button ended", "panel ended"));
    other->removeFromParent();
  }
  stage->addChild(panel);
  panel->addChild(button);
  button->setPosition(0, 0);
  fingers.down(1, {5, 5}, 0);
  button->dispose();
  fingers.up(1, {5, 5}, 0.1);
  // A disposed node drops out of the path, but its former parent still hears the end.
  EXPECT_THAT(news(), ElementsAre("button began", "panel began", "panel ended"));
}

TEST_F(TouchTest, AllTouchesEndInTheMiddleOfAnEvent) {
  const auto panel = make<Container>();
  const auto button = square(10);
  stage->addChild(panel);
  panel->addChild(button);
  listen(button, "button");
  button->onTouch.connect([&] { fingers.endTouches(); });
  listen(panel, "panel");
  fingers.down(1, {5, 5}, 0);
  // The button asks for the end while "began" is still on its way up. The panel hears its
  // beginning first all the same, so an end that is asked for inside an event waits until that
  // event is through.
  EXPECT_THAT(news(), ElementsAre("button began", "panel began", "button ended", "panel ended"));
  fingers.up(1, {5, 5}, 0);
  EXPECT_THAT(news(), IsEmpty());
}

TEST_F(TouchTest, TapsAndThePointerAbove) {
  const auto button = square(100);
  stage->addChild(button);
  std::vector<int> taps;
  button->onTouch.connect([&](const TouchEvent& event) {
    if (const Touch* touch = event.touch(*button); touch && touch->phase == TouchPhase::ended)
      taps.push_back(touch->tapCount);
  });
  fingers.setWindowWidth(1000);
  struct Tap {
    double x, down, up;
  };
  // The second and third tap follow 0.25 and 0.2 after the last lift, 20 and 2 units away, and
  // count on. The fourth comes 0.4 after the lift and starts again at 1. The fifth is quick enough
  // but 28 units away, so it starts again as well.
  for (const Tap tap : {Tap{10, 0, 0.1}, {30, 0.35, 0.4}, {32, 0.6, 0.7}, {32, 1.1, 1.2}, {60, 1.3, 1.4}}) {
    fingers.down(1, {tap.x, 5}, tap.down);
    fingers.up(1, {tap.x, 5}, tap.up);
  }
  EXPECT_THAT(taps, ElementsAre(1, 2, 3, 1, 1));

  listen(button, "button");
  fingers.hover({50, 50});
  fingers.hover({500, 50});
  // The pointer is already outside, so leaving is told only once.
  fingers.hover({501, 50});
  EXPECT_THAT(news(), ElementsAre("button hover", "button left"));
}

namespace {

// Ten rows of 100, one every 110, make a content of 9 * 110 + 100 = 1090. In an area of 300 the
// position therefore runs from 0 to 790.
class ScrollTest : public TouchTest {
 protected:
  ScrollTest() {
    stage->addChild(area);
    area->setHorizontal(false);
    for (int i = 0; i < 10; ++i) {
      const auto row = square(100);
      row->setY(i * 110);
      area->content()->addChild(row);
    }
    fingers.setWindowWidth(500);
  }
  // The main clock is shared between tests, so what hangs on this stage is ended here rather than
  // left to the next one.
  ~ScrollTest() override { stage->dispose(); }
  void frame(int count = 1) {
    while (count-- > 0) mainClock().advanceTime(FRAME);
  }
  // Leaves the finger down, so the caller decides whether it rests first. A frame passes after
  // each move, which is what gives the drag a speed.
  void drag(double from, double to, int frames) {
    fingers.down(1, {50, from}, 0);
    for (int i = 1; i <= frames; ++i) {
      fingers.move(1, {50, from + (to - from) * i / frames});
      frame();
    }
  }
  Ref<ScrollArea> area = make<ScrollArea>(100, 300);
};

}  // namespace

TEST_F(ScrollTest, FollowsTheFingerThenGoesOnAndSlowsDown) {
  EXPECT_EQ(area->highestVertical(), 1090 - 300);
  // With a window of 500 a drag needs 5 units before it counts; this one makes 4.
  fingers.down(1, {50, 200}, 0);
  fingers.move(1, {50, 196});
  EXPECT_FALSE(area->isScrolling());  // less than a hundredth of the window
  fingers.up(1, {50, 196}, 0);

  // Ten steps of 10: the first one makes the drag sure and the other nine move the content, which
  // gives 90.
  drag(290, 190, 10);
  EXPECT_NEAR(area->verticalScrollPosition(), 90, 1e-6);  // from where the drag was sure
  EXPECT_EQ(area->contentOffset().y, -area->verticalScrollPosition());
  fingers.up(1, {50, 190}, 0);
  // 600 units a second, half of it after each 0.225 s
  frame(600);
  EXPECT_FALSE(area->isScrolling());
  // The way of a speed that halves every 0.225 s is 600 * 0.225 / ln 2, about 195, so the area
  // stops near 285, far from its end at 790. The wide tolerance allows for the steps of the
  // frames.
  EXPECT_NEAR(area->verticalScrollPosition(), 90 + 600 * 0.225 / std::numbers::ln2, 4);

  // A finger that rests before it leaves throws nothing.
  const double before = area->verticalScrollPosition();
  drag(290, 190, 10);
  frame(8);
  fingers.up(1, {50, 190}, 0);
  frame(30);
  EXPECT_NEAR(area->verticalScrollPosition(), before + 90, 1e-6);
}

TEST_F(ScrollTest, GivesWayAtItsEndsAndSpringsBack) {
  drag(10, 110, 10);
  // Beyond the end the content follows at a fifth of the finger's way: 90 * 0.2 = 18.
  EXPECT_NEAR(area->verticalScrollPosition(), -90 * 0.2, 1e-6);
  // The rest takes the speed out of the drag, so that only the spring acts after the lift.
  frame(10);
  fingers.up(1, {50, 110}, 0);
  frame(9);
  // The way back takes 18 frames and slows down towards its end. After half of them (1 - 0.5)^3 =
  // 0.125 of the 18 units is left.
  EXPECT_NEAR(area->verticalScrollPosition(), -18 * 0.125, 1e-6);
  frame(9);
  EXPECT_EQ(area->verticalScrollPosition(), 0);
  EXPECT_FALSE(area->isScrolling());

  area->setElastic(false);
  drag(10, 110, 10);
  EXPECT_EQ(area->verticalScrollPosition(), 0);
  fingers.up(1, {50, 110}, 0);

  // A throw beyond the end comes back too.
  area->setElastic(true);
  area->setVerticalScrollPosition(780);
  drag(290, 90, 3);
  fingers.up(1, {50, 90}, 0);
  frame(120);
  EXPECT_EQ(area->verticalScrollPosition(), 790);
}

TEST_F(ScrollTest, ContentThatShrinksTakesThePositionAlong) {
  // Child 5 is disposed again and again, because the rows after it move up in the list. Five rows
  // stay: 4 * 110 + 100 = 540.
  area->setVerticalScrollPosition(790);
  while (area->content()->childCount() > 5) area->content()->childAt(5)->dispose();
  frame();
  EXPECT_EQ(area->verticalScrollPosition(), 540 - 300);
}

// The level map opens below its lower limit and rises to it.
TEST_F(ScrollTest, LimitsOfTheOwnerMoveNothing) {
  class Map : public ScrollArea {
   public:
    using ScrollArea::ScrollArea;
    // Replaces the range that would follow from the content, so new children do not change the
    // limits.
    void updateRange() override { setVerticalRange(-20000, highest); }
    double highest = 0;
  };
  const auto map = make<Map>(100, 300);
  stage->addChild(map);
  map->highest = -200;
  // The limit was written after the map was made, so the range has to be set again by hand.
  map->updateRange();
  for (const double top : {-1000, -500}) {
    map->content()->addChild(square(100))->setY(top);
    frame();
    // The position 0 lies above the highest allowed -200, and neither a new range nor new content
    // may pull it there.
    EXPECT_EQ(map->verticalScrollPosition(), 0);
  }
  EXPECT_EQ(map->highestVertical(), -200);
}

TEST_F(ScrollTest, StandsStillWhenItIsOffAndStillPassesTaps) {
  listen(area->content()->childAt(0), "row");
  area->setEnabled(false);
  // The drag stays within the first row, from 90 to 20, so the row hears it from beginning to end.
  drag(90, 20, 3);
  fingers.up(1, {50, 20}, 0);
  EXPECT_EQ(area->verticalScrollPosition(), 0);
  EXPECT_EQ(heard.front(), "row began");
  EXPECT_EQ(heard.back(), "row ended");

  area->setEnabled(true);
  drag(290, 190, 10);
  // Called with the finger still down: the lift that follows must not throw the content either.
  area->stopScrolling();
  fingers.up(1, {50, 190}, 0);
  frame(10);
  EXPECT_NEAR(area->verticalScrollPosition(), 90, 1e-6);
}
