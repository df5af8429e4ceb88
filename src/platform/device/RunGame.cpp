/*
 * Reads the options and then takes one of two ways: a Driver that steps the game without a window,
 * or a Window and a Program that run until the game quits. Either way calls the entry once, after
 * its Driver or Program is made, and holds the game in a local until the exit code is settled. An
 * exception that gets as far as runGame is printed to stderr and gives 1.
 */
#include "platform/device/RunGame.h"

#include <cstdio>
#include <span>

#include "platform/data/FolderLock.h"
#include "platform/data/Numbers.h"
#include "platform/data/Storage.h"
#include "platform/device/ContentCheck.h"
#include "platform/device/Driver.h"
#include "platform/device/Mixer.h"
#include "platform/device/Options.h"
#include "platform/device/TouchScript.h"
#include "platform/device/Window.h"

namespace {

constexpr int WIDTH = 1080, HEIGHT = 1920;  // of a picture that nobody gave a size
constexpr int STEPS = 300;                  // that bring up the first screen

using Entry = std::function<Ref<Object>()>;

void printCounters(const Driver& driver) {
  const DrawCounters drawn = driver.counters();
  std::printf(
      "draw calls %d\nmerged requests %d\ntexture switches %d\ntarget switches %d\ntexture bytes %ld\n",
      drawn.drawCalls, drawn.mergedRequests, drawn.textureSwitches, drawn.targetSwitches, drawn.textureBytes);
  std::printf("missing textures %d\nliving objects %ld\nerrors %zu\n", drawn.missingTextures,
              Driver::livingObjects(), driver.errors().size());
}

// The result is 0 only if the program hasn't failed, the driver has no errors and no texture was
// missing. A content check returns before the game is made.
int runWithoutWindow(const Options& options, const Entry& entry) {
  Driver driver({.width = options.width ? options.width : WIDTH,
                 .height = options.height ? options.height : HEIGHT,
                 .seed = options.seed.value_or(1),
                 .dotsPerInch = options.dotsPerInch});
  if (options.checkContent) return checkContent(driver) ? 0 : 1;

  std::optional<TouchScript> touches;
  if (!options.touches.empty()) touches.emplace(options.touches);
  const Ref<Object> game = entry();
  // Steps count from 0, so a script whose last touch is in step 400 gets 401 steps; one that ends
  // in step 20 still gets 300. A number given in the options wins over both.
  const int steps = options.steps.value_or(std::max(STEPS, touches ? touches->lastStep() + 1 : 0));
  for (int step = 0; step < steps && !driver.hasEnded(); ++step) {
    // Touches go in before the step that is to handle them.
    if (touches) touches->play(driver, step);
    driver.step();
  }
  if (!options.picture.empty()) driver.picture(options.picture);
  if (options.stats) printCounters(driver);
  return !program().hasFailed() && driver.errors().empty() && driver.counters().missingTextures == 0 ? 0 : 1;
}

int runInWindow(const Options& options, const Entry& entry) {
  // Locals go in reverse order, the game first and this lock last, so the folder stays locked
  // while the program is torn down.
  const FolderLock saved(storage().folder());
  if (saved.isHeldByAnother()) throw Error("Quenzel is already running.");
  std::unique_ptr<Window> window;
  try {
    window = std::make_unique<Window>(Window::Options{
        .width = options.width, .height = options.height, .dotsPerInch = options.dotsPerInch});
  } catch (const Error& error) {
    std::fprintf(stderr,
                 "No window can be opened (%s).\n"
                 "The game can draw to a picture instead: ./run --steps 300 --picture game.png\n",
                 error.what());
    return 1;
  }
  Program program(std::move(window));
  if (options.seed) seedRandom(*options.seed);
  if (options.stats) program.statistics().show(Corner::topLeft);
  const Ref<Object> game = entry();
  // Opening the sound device takes a moment; the first picture comes before it.
  program.queueTurn([&] { program.queueTurn([&] { program.setSoundDevice(Mixer::open()); }); });
  program.run();
  return program.hasFailed() ? 1 : 0;
}

}  // namespace

int runGame(int count, char** arguments, const Entry& entry) {
  try {
    // The first argument is the program's own name. The count must be at least 1, or the size
    // would wrap round.
    const Options options = Options::read(std::span(arguments + 1, static_cast<std::size_t>(count - 1)));
    // fputs gives a negative number on failure, so the comparison yields 1 then and 0 otherwise.
    if (options.help) return std::fputs(Options::HELP, stdout) < 0;
    if (!installed::exists("assets"))
      throw Error("The content of the game is missing in " + installed::folder());
    return options.needsWindow() ? runInWindow(options, entry) : runWithoutWindow(options, entry);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
