/*
 * Measures how many frames a second a scene of 500 tweened shapes reaches without drawing, and
 * then how often a drawn frame takes heap memory.
 */
#include "Bench.h"
#include "platform/base/Clock.h"
#include "platform/device/Driver.h"
#include "platform/display/Shapes.h"
#include "platform/display/Tween.h"

namespace {

constexpr int NODES = 500, FRAMES = 3000;

// A busy screen: everything on it moves all the time.
void movingScene() {
  for (int i = 0; i < NODES; ++i) {
    const auto shape = make<Shapes>();
    shape->rect(0, 0, 50, 50, 0xFFCC00);
    program().stage().addChild(shape);
    // The duration of 1e6 is far longer than the 3,370 frames stepped here, so no shape comes to
    // rest.
    mainClock().add(make<Tween>(shape, 1e6)->to(Prop::x, 1000)->to(Prop::rotation, 1e6));
  }
  program().start();
}

const Bench frames("frames", [] {
  Driver driver({.drawing = false});
  movingScene();
  driver.step(10);
  const double time = milliseconds([&] { driver.step(FRAMES); });
  figure("frames without drawing", FRAMES / time * 1000, "frames/s");
  driver.drawing(true);
  // Lets the first drawn frames pass uncounted.
  driver.step(60);
  const long before = Driver::allocations();
  driver.step(300);
  figure("heap allocations of a steady frame", (Driver::allocations() - before) / 300.0, "allocations");
});

}  // namespace
