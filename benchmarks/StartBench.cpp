/*
 * Measures the wait from the creation of the driver to the splash and on to the main menu, by one
 * clock that is never reset. Frames are stepped as fast as they come, except while the gate
 * exists.
 */
#include <chrono>
#include <thread>

#include "Bench.h"
#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenManager.h"
#include "platform/device/Driver.h"
#include "rules/player/AppData.h"

namespace {

using std::chrono::steady_clock;

bool isMenuThere() {
  const auto screens = Application::instance()->screenManager;
  return screens && screens->currentScreen;
}

// How long a returning player waits. The gate's show takes its time whatever the machine does, so the
// last figure comes without it.
const Bench start("start", [] {
  const auto begin = steady_clock::now();
  const auto passed = [begin] {
    return std::chrono::duration<double, std::milli>(steady_clock::now() - begin).count();
  };
  Driver driver;
  const auto data = make<AppData>();
  data->initialize();
  const auto game = make<Main>();
  driver.step();
  figure("start to splash", passed(), "ms");

  driver.drawing(false);
  double waited = 0;
  while (!isMenuThere()) {
    driver.step();
    if (!Application::instance()->gate) continue;
    const double before = passed();
    // Holds each frame behind the gate to real time: one that ends at 500 ms sleeps until about
    // 516.7 ms. The time really slept goes into waited and is taken off the last figure.
    std::this_thread::sleep_until(begin + std::chrono::duration<double, std::milli>(before + 1000.0 / 60));
    waited += passed() - before;
  }
  // Made before the clock is read, so the picture counts as part of the wait.
  driver.picture();
  const double seen = passed();
  figure("start to main menu", seen, "ms");
  figure("start to main menu without the gate's show", seen - waited, "ms");
});

}  // namespace
