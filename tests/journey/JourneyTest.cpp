// One player from the first start on. LEVELS=280 goes all the way; SEED is other luck.
#include <map>

#include "flow/CompleteDialog.h"
#include "map/MainMenu.h"
#include "platform/data/Numbers.h"
#include "play/GameLocation.h"
#include "support/FromOutside.h"
#include "support/Pictures.h"
#include "support/PlayedGame.h"
#include "support/Pupil.h"
#include "support/SentRows.h"
#include "support/WayOn.h"

namespace {

constexpr int COUNTED_AT = 20;  // level; up to it every kind of scene is drawn
constexpr int LEVELS_A_DAY = 6, ATTEMPTS = 60;
constexpr int SCENE_STANDS = 65;  // steps of the player
constexpr double DAY = 24 * 60 * 60 * 1000;
// All before the count: a new start would hide what piles up.
constexpr int NEW_STARTS[] = {2, 9, 16};

// Lets a Traveller play on step by step while the fixture keeps its own record of stars, visits
// and drawn scenes, to be compared with what the game has saved.
class JourneyTest : public testing::Test, protected PlayedGame {
 protected:
  static Ref<AppData> saved() { return game()->data; }

  // Throws when the player does not get there.
  void travelUntil(const std::function<bool()>& hasArrived) {
    WayOn wayOn;
    // Counted anew for each call, so win() allows 60 arrivals at the gate per level and stops at
    // the 61st.
    for (int attempts = 0; !hasArrived();) {
      traveller_.step();
      if (!driver.errors().empty()) stop(driver.errors()[0].message);
      if (Traveller::place() != place_) {
        place_ = Traveller::place();
        if (place_ == "Gate") {
          // A new attempt is progress of its own, so the watch for being stuck begins again.
          wayOn = {};
          if (++attempts > ATTEMPTS) stop("The level is not won");
        }
        noteArrival();
      }
      wayOn.look();
      if (wayOn.isBlocked()) stop("No way to go on");
      if (saved()->levelNum <= COUNTED_AT) drawNewScene();
    }
  }
  void win(int level) {
    travelUntil([&] { return stars.contains(level); });
  }
  void sleepANight() {
    // The clock jumps while the game is inactive, so it meets the new day on coming back.
    driver.deactivate();
    driver.advanceNow(DAY);
    driver.activate();
  }
  void expectTheWonStars() {
    // Levels are won in order without gaps, so the number of entries is also the highest level
    // won.
    EXPECT_EQ(saved()->maxDoneLevel(), int(stars.size()));
    for (int level = 1; level <= AppData::LEVEL_COUNT; ++level)
      EXPECT_EQ(saved()->getStarCount(level), stars.contains(level) ? stars[level] : 0) << level;
  }

  // In the main menu, which looks the same however far the player is.
  struct Load {
    long objects, textureBytes;
    std::string classes;
  };
  Load weigh() {
    // The old screen is replaced first, so that what it held is not weighed.
    changeTo(make<MainMenu>());
    driver.step(600);  // sounds have ended, answers have come
    driver.picture();
    return {Driver::livingObjects(), driver.counters().textureBytes, Driver::livingByClass()};
  }

  std::map<int, int> stars;           // the best of each level
  std::map<std::string, int> visits;  // by place
  std::set<std::string> scenes;       // that were drawn

 private:
  [[noreturn]] void stop(const std::string& why) {
    Pictures::take(driver, "journey-stopped");
    throw Error(why + " in " + Traveller::situation());
  }

  void noteArrival() {
    ++visits[place_];
    if (place_ != "CompleteDialog") return;
    // This creates the entry even for no stars, and win() waits for exactly that entry. A repeated
    // level keeps its better result.
    int& best = stars[saved()->levelNum];
    best = std::max(best, GameLocation::instance()->grabbedStarsCount);
  }

  // Once it has stood for a moment.
  void drawNewScene() {
    std::string scene = place_;
    if (scene == "LevelScreen" || Pupil::tip()) scene = "level-" + std::to_string(saved()->levelNum);
    if (Pupil::tip()) scene += "-tip" + std::to_string(game()->_tipNum);
    // The exchange stores the new name and gives back the old one, so any change of scene starts
    // the count again.
    if (std::exchange(scene_, scene) != scene) sceneAge_ = 0;
    // Equality, not a minimum: a scene that goes on standing is handled in one step only. The
    // insert then turns away scenes that were drawn on an earlier visit.
    if (++sceneAge_ != SCENE_STANDS || !scenes.insert(scene).second) return;
    if (Pictures::areWanted())
      Pictures::take(driver, "journey-" + scene);
    else
      driver.picture();
    EXPECT_EQ(driver.counters().missingTextures, 0) << scene;
  }

  Traveller traveller_{driver, unsigned(fromOutside("SEED", 1))};
  std::string place_, scene_;
  int sceneAge_ = 0;
};

TEST_F(JourneyTest, LeadsFromTheFirstStartThroughTheLevels) {
  // At least COUNTED_AT, so that the first weighing takes place in any run; without LEVELS it is
  // 23.
  const int last = std::max(fromOutside("LEVELS", COUNTED_AT + 3), COUNTED_AT);
  seedRandom(fromOutside("SEED", 1));
  play();
  Load before;
  for (int level = 1; level <= last; ++level) {
    win(level);
    if (std::ranges::count(NEW_STARTS, level)) {
      playAgain();
      expectTheWonStars();
    }
    // Later levels must add nothing that stays, so this is the measure for the weighing at the
    // end.
    if (level == COUNTED_AT) before = weigh();
    if (level % LEVELS_A_DAY == 0 && level < last) sleepANight();
  }
  EXPECT_THAT(scenes,
              testing::IsSupersetOf({"level-1-tip3", "level-6-tip0", "level-10-tip3", "level-17-tip3"}));
  // With 23 levels there are nights after 6, 12 and 18, and 23 / 6 - 2 = 1 visit is enough.
  EXPECT_GE(visits["SmartDayliBonusDialog"], last / LEVELS_A_DAY - 2);

  if (last == AppData::LEVEL_COUNT) {
    travelUntil([this] { return visits["AllLevelsDone"] > 0; });
    travelUntil([] { return Traveller::place() == "LevelPackCloud"; });
    for (const char* place : {"PreDefeatDialog", "DefeatDialog", "PauseDialog", "YesNoInformationDialog",
                              "BoostersShopDialog", "DiamondsDialog"})
      EXPECT_GT(visits[place], 0) << place;
    const auto victories = sentRows(driver, "Victories");
    EXPECT_TRUE(std::ranges::any_of(victories, [](const Value& row) { return row["continues"].toInt() > 0; }))
        << "no level was won with bought moves";
    for (const auto& [place, count] : visits) std::cout << count << " times " << place << '\n';
  }

  const Load after = weigh();
  // The lists of classes are printed only on failure, to show which kind has grown.
  EXPECT_EQ(after.objects, before.objects) << before.classes << "then\n" << after.classes;
  EXPECT_EQ(after.textureBytes, before.textureBytes);
  playAgain();
  expectTheWonStars();
  EXPECT_THAT(driver.errors(), testing::IsEmpty());
}

}  // namespace
