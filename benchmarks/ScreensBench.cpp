/*
 * Plays the real game with a simulated traveller and reports what its screens cost. The "screens"
 * benchmark goes from the menu over the map through eight levels, while WorstFrames listens to
 * every frame and keeps the highest values by screen name. The "memory" benchmark plays on to 20
 * and then 120 finished levels and compares the heap in the main menu.
 */
#include <malloc.h>

#include <map>

#include "Bench.h"
#include "app/screens/ScreenNames.h"
#include "map/MainMenu.h"
#include "support/DialogHand.h"
#include "support/MapWalker.h"
#include "support/WayOn.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

constexpr int WIDTH = 1080, HEIGHT = 1920;
constexpr int FINISHED = 100, DRAWN_LEVELS = 8, FLINGS = 10;
constexpr int WARM_LEVELS = 20, WEIGHED_LEVELS = 100;
constexpr double MIB = 1024 * 1024;

// The worst frames of each screen, with its dialogs. Behind the gate a frame counts for the screen that
// opens.
class WorstFrames {
 public:
  WorstFrames() {
    // The listener holds a plain pointer to this object, which must therefore stay in place as
    // long as frames run.
    program().onFrame.connect([this] { note(); });
  }
  // Moves the start of the current frame forward by the time the thinking took. If the frame began
  // at 100 and 30 were spent on thinking, it now begins at 130, and an end at 150 makes it 20
  // long.
  void leaveOut(const std::function<void()>& thinking) {
    const double start = cpuNanoseconds();
    thinking();
    begun_ += cpuNanoseconds() - start;
  }
  void tell(const std::string& screen, const std::string& name) const {
    // Throws if no frame of this screen was noted.
    const Worst& worst = screens_.at(screen);
    figure("draw calls of the " + name + " with its dialogs", worst.drawCalls, "calls");
    figure("texture memory of the " + name, double(worst.textureBytes) / MIB, "MiB");
    figure("longest frame while the " + name + " opens", worst.opening, "ms");
    figure("longest frame while the " + name + " is used", worst.used, "ms");
  }

 private:
  struct Worst {
    double opening = 0, used = 0;  // ms
    int drawCalls = 0;
    long textureBytes = 0;
  };

  void note() {
    const double time = (cpuNanoseconds() - begun_) / 1e6;
    if (PlayedGame::game()->gate || !PlayedGame::screen()) {
      behindGate_ = std::max(behindGate_, time);
    } else {
      Worst& worst = screens_[PlayedGame::screenName()];
      // Hands the longest hidden frame to the screen that has appeared, and does so once. After
      // hidden frames of 12 and 30 ms the first visible frame passes on 30, and later ones pass 0,
      // which changes nothing.
      worst.opening = std::max(worst.opening, std::exchange(behindGate_, 0));
      worst.used = std::max(worst.used, time);
      worst.drawCalls = std::max(worst.drawCalls, renderer().counters().drawCalls);
      worst.textureBytes = std::max(worst.textureBytes, renderer().counters().textureBytes);
    }
    // Read last, so that the work of this method doesn't count for the next frame.
    begun_ = cpuNanoseconds();
  }

  std::map<std::string, Worst> screens_;
  double begun_ = cpuNanoseconds(), behindGate_ = 0;
};

int finishedLevels() { return PlayedGame::game()->data->maxDoneLevel(); }

const Bench screens("screens", [] {
  PlayedGame game(WIDTH, HEIGHT);
  Driver& driver = game.driver;
  drawWithoutPixels(driver);
  PlayedGame::comeBack(FINISHED);
  WorstFrames frames;
  Traveller traveller(driver, 1);
  const auto travelUntil = [&](const std::function<bool()>& hasArrived) {
    // The act is empty until the body fills it, which happens before the loop calls it. Only the
    // decision is left out of the frame times, not the act itself.
    for (Traveller::Act act; !hasArrived(); act()) frames.leaveOut([&] { act = traveller.decide(); });
  };
  game.play();

  Ref<Node> settings;
  frames.leaveOut(
      [&] { settings = DialogHand::buttonIn(*game.screen()->content, ButtonUtil::ICON_TONE_OPTIONS); });
  driver.tap(*settings);
  travelUntil([] { return MapWalker::map() && MapWalker::map()->lastDialog(); });  // the daily bonus
  // May use the map without a check because the line above has waited for it.
  travelUntil([] { return !MapWalker::map()->lastDialog(); });
  for (int i = 0; i < FLINGS; ++i) {
    driver.swipe({WIDTH / 2, HEIGHT * 0.8}, {WIDTH / 2, HEIGHT * 0.2});
    driver.step(30);
  }
  travelUntil([] { return finishedLevels() == FINISHED + DRAWN_LEVELS; });

  frames.tell(ScreenNames::MAIN_MENU, "menu");
  frames.tell(ScreenNames::LEVEL_PACK, "map");
  frames.tell(ScreenNames::LEVEL_SCREEN, "level");
});

const Bench memory("memory", [] {
  PlayedGame game(WIDTH, HEIGHT);
  game.play();
  Traveller traveller(game.driver, 1);
  // In the main menu, which looks the same however far the player is.
  const auto heapAfter = [&](int level) {
    for (WayOn wayOn; finishedLevels() < level; wayOn.look()) {
      if (wayOn.isBlocked()) throw Error("No way to go on in " + Traveller::situation());
      // While the gate is there the search for a dead end starts over, so waiting behind it
      // doesn't count as being blocked.
      if (PlayedGame::game()->gate) wayOn = {};
      traveller.step();
    }
    game.changeTo(make<MainMenu>());
    game.driver.step(600);
    game.driver.forgetPlayedSounds();
    // A new vector gives its memory back, whereas clear() would keep the capacity and the heap
    // would seem to grow.
    game.driver.http().requests = std::vector<HttpRequest>();
    // The second term adds the large blocks that malloc maps separately, which the first one
    // doesn't contain.
    return double(mallinfo2().uordblks + mallinfo2().hblkhd) / MIB;
  };
  const double warm = heapAfter(WARM_LEVELS);
  figure("heap after 20 levels", warm, "MiB");
  // Goes on with the same game from level 20 to level 120.
  figure("heap growth over 100 further levels", heapAfter(WARM_LEVELS + WEIGHED_LEVELS) - warm, "MiB");
});

}  // namespace
