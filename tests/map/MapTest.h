/*
 * Gives the map tests a played game, a way onto the map and questions about what stands there. The
 * usual order is begin, enter and finishOpening, after which the map can be scrolled and tapped; a
 * test that cares about the opening steps the frames itself. Markers are found by looking for
 * their movies inside the level icons.
 */
#pragma once
#include "animation/PlayedMovie.h"
#include "flow/PreLevelBaseDialog.h"
#include "support/MapWalker.h"
#include "ui/currency/CurrencyAddMenu.h"

using namespace MapWalker;
using testing::ElementsAre;
using testing::IsEmpty;

class MapTest : public testing::Test, protected PlayedGame {
 protected:
  static constexpr int SECOND = 60;  // frames
  using PlayedGame::PlayedGame;
  // Makes each test fail on errors the driver has gathered, even if its own checks passed.
  void TearDown() override { EXPECT_THAT(driver.errors(), IsEmpty()); }

  // In the main menu, with `level % 4` stars on every finished level and no daily bonus due.
  void begin(int highest) {
    comeBack(highest);
    play();
    for (int level = 1; level <= highest; ++level) data()->starCount(level % 4, level);
    game()->getParseDateForSmDaBo();
    game()->checkOnSmartDailyBonus();
    driver.step(10);  // the cloud makes its player
  }
  // Without the gate, until the frame in which the map is added.
  template <class... Arguments>
  void enter(Arguments... arguments) {
    const auto next = make<LevelPackCloud>(arguments...);
    game()->changeScreen(next, false);
    // A failed ASSERT leaves just this helper; the calling test is marked as failed but goes on.
    ASSERT_TRUE(driver.until([&] { return screen() == next; }));
  }
  void finishOpening() { ASSERT_TRUE(driver.until(&isCounterShown, 6 * SECOND)); }
  // Relies on removeEvent taking the dialog off the screen, since the loop ends when no last
  // dialog is left.
  void closeDialogs() {
    while (const auto dialog = screen()->lastDialog()) dialog->removeEvent.dispatch();
  }

  static Ref<AppData> data() { return game()->data; }
  static bool isCounterShown() { return game()->currencyCount->content->visible(); }
  static bool shows(const Container& place, const std::string& movie) {
    return std::ranges::any_of(all<PlayedMovie>(place),
                               [&](const auto& one) { return one->name() == movie; });
  }
  // Ascending, with a level listed once however many such movies its icon holds. A marker on its
  // way between two icons is not in the list.
  static std::vector<int> levelsWith(const std::string& movie) {
    std::vector<int> levels;
    for (int level = 1; level <= AppData::LEVEL_COUNT; ++level)
      if (shows(*icon(level), movie)) levels.push_back(level);
    return levels;
  }
  static std::vector<int> player() { return levelsWith("user_iconMc"); }
  static std::vector<int> friends() { return levelsWith("user_icon2Mc"); }
};
