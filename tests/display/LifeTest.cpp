/*
 * Builds a demo scene, starts tweens for the nodes in it and lets a touch dispose it in the middle
 * of that, a thousand times over. The tweens run on a clock of their own below the main clock,
 * which leaves at the end of the round. Living objects, texture bytes and the root's children must
 * then be back where they were.
 */
#include "DemoScene.h"
#include "Screen.h"
#include "platform/display/TexturePage.h"
#include "platform/display/Touch.h"
#include "platform/display/Tween.h"

namespace {

long livingObjects() {
  long all = 0;
  for (const LiveCount* count = LiveCount::first; count; count = count->next) all += count->living;
  return all;
}

class LifeTest : public Screen {
 protected:
  LifeTest() {
    program_.createRoot([this] { return root; });
    root->setScale(0.1);  // what is drawn into textures shrinks too: this is not about pixels
    show();
  }
  Ref<Container> root = make<Container>();
};

}  // namespace

// A screen that ends in the middle of everything leaves nothing behind.
TEST_F(LifeTest, AThousandScreensLeaveAsManyObjectsAsBefore) {
  const DemoArt art;
  TouchRouter fingers(stage());
  const auto round = [&](int number) {
    const auto screen = demoScene(art, 1536, 2048);
    root->addChild(screen);
    const auto level = make<Clock>();
    mainClock().add(level);
    const std::function<void(Container&)> move = [&](Container& container) {
      for (int i = 0; i < container.childCount(); ++i) {
        const Ref<Node> child = container.childAt(i);
        level->add(make<Tween>(child, 1)->to(Prop::x, 5)->then(make<Tween>(child, 1)->to(Prop::alpha, 0)));
        // Captures a plain reference: a Ref in a listener of its own descendant would close a ring
        // that keeps the screen alive.
        child->onTouch.connect([&screen = *screen] { screen.dispose(); });
        if (auto* below = dynamic_cast<Container*>(child.get())) move(*below);
      }
    };
    move(*screen);
    if (number % 50 == 0) show();
    mainClock().advanceTime(1.0 / 60);
    // With the root at a tenth, this is the point (750, 1000) of the screen.
    fingers.down(1, {75, 100}, number);
    fingers.up(1, {75, 100}, number);
    EXPECT_TRUE(screen->isDisposed());
    level->leaveClock();
  };
  // What is made once on first use and then stays must exist before the counting starts.
  round(0);
  const long objects = livingObjects(), textures = TexturePage::bytesInUse();
  for (int number = 1; number <= 1000; ++number) round(number);
  EXPECT_EQ(livingObjects(), objects);
  EXPECT_EQ(TexturePage::bytesInUse(), textures);
  EXPECT_EQ(root->childCount(), 0);
}
