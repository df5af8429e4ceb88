/*
 * Measures the map of a player who is one level short of the end: how long it takes to build, and
 * what a frame costs while it scrolls. After the build, the same way is scrolled three times, for
 * draw calls, allocations and processor time in turn.
 */
#include <algorithm>

#include "Bench.h"
#include "support/MapWalker.h"

namespace {

constexpr double PACE = 40;  // stage units a frame

const Bench levelMap("map", [] {
  PlayedGame game(1080, 1920);
  PlayedGame::comeBack(AppData::LEVEL_COUNT - 1);
  game.play();
  PlayedGame::game()->getParseDateForSmDaBo();
  PlayedGame::game()->checkOnSmartDailyBonus();  // or it would lie over the map
  game.changeTo(make<LevelPackCloud>());
  // The next map finds its art loaded.
  figure("map build", milliseconds([] { PlayedGame::game()->changeScreen(make<LevelPackCloud>(), false); }),
         "ms");
  // Lets the new map run for a while before its frames are counted.
  game.driver.step(300);

  const auto scroller = MapWalker::scroller();
  const auto scrollThrough = [&](const auto& afterFrame) {
    int frames = 0;
    // Goes down by 40 units a frame, so a range of 1000 takes 25 frames. The count from the first
    // pass also divides the figures of the other two, which must therefore cover the same range.
    for (double y = scroller->highestVertical(); y > scroller->lowestVertical(); y -= PACE, ++frames) {
      scroller->setVerticalScrollPosition(y);
      game.driver.step();
      afterFrame();
    }
    return frames;
  };
  drawWithoutPixels(game.driver);
  int calls = 0;
  const int frames = scrollThrough([&] { calls = std::max(calls, game.driver.counters().drawCalls); });
  figure("draw calls of the map", calls, "calls");

  const long before = Driver::allocations();
  scrollThrough([] {});
  figure("heap allocations of a scrolling map", 1.0 * (Driver::allocations() - before) / frames,
         "allocations");

  const double start = cpuNanoseconds();
  scrollThrough([] {});
  figure("cpu of a map frame", (cpuNanoseconds() - start) / 1e6 / frames, "ms");
});

}  // namespace
