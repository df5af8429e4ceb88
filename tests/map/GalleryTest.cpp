/*
 * Draws the map for people to look at and compares nothing itself. Each test runs once for every
 * window size: one follows the whole road, one records two arrivals as strips of frames, and one
 * shows the map with friends and services.
 */
#include "MapTest.h"
#include "support/AllServices.h"
#include "support/Pictures.h"
#include "support/ScriptedSocial.h"

namespace {

class MapGallery : public MapTest, public testing::WithParamInterface<std::pair<int, int>> {
 protected:
  MapGallery() : MapTest(GetParam().first, GetParam().second, 400) {}
  void SetUp() override {
    // Skipping in SetUp keeps the test's body from running, so ordinary runs don't pay for the
    // long walks.
    if (!Pictures::areWanted()) GTEST_SKIP() << "Only draws";
  }
  static std::string name(const std::string& scene) {
    // The height tells the windows apart, as two of them share the width 1080.
    return "map_" + std::to_string(GetParam().second) + "_" + scene;
  }
};

TEST_P(MapGallery, TheWholeWay) {
  begin(AppData::LEVEL_COUNT);
  enter();
  finishOpening();
  Pictures::take(driver, name("last"));
  // Starting at 100 keeps the numbers three digits long, so the files sort in the order of the
  // road.
  int page = 100;
  // Pages overlap by a fifth of the view. The bound lies one view past the end so that the last
  // stretch is drawn too, and the position is clamped for it.
  for (double y = scroller()->highestVertical(); y > scroller()->lowestVertical() - Main::stageHeight;
       y -= Main::stageHeight * 0.8) {
    // By way of the middle of the view, as in play: there a piece gets its full height back.
    for (const double part : {0.6, 0.4, 0.2})
      scroller()->setVerticalScrollPosition(y + part * Main::stageHeight);
    scroller()->setVerticalScrollPosition(std::max(y, scroller()->lowestVertical()));
    Pictures::take(driver, name("way_" + std::to_string(page++)));
  }
}

TEST_P(MapGallery, Arrivals) {
  begin(2);
  enter();
  Pictures::strip(driver, name("clouds"), 12, 15);
  data()->setMaxDoneLevel(11);
  data()->starCount(3, 11);
  data()->levelNum = 12;
  enter(true, 11);
  Pictures::strip(driver, name("win"), 18, 12);
}

TEST_P(MapGallery, WithAllServices) {
  const AllServices services(*this);
  const auto social = ScriptedSocial::install(*this);
  begin(35);
  data()->setNextPushNotShown(1e15);
  for (const auto& [id, finished] : {std::pair{"ann", 9}, {"bob", 22}, {"faceless", 30}})
    social->addFriend(id, id, finished);
  social->connect(driver);
  enter();
  finishOpening();
  closeDialogs();
  driver.deactivate();
  driver.activate();
  Pictures::take(driver, name("friends"));
}

INSTANTIATE_TEST_SUITE_P(Windows, MapGallery,
                         testing::Values(std::pair{768, 1024}, std::pair{1080, 1920}, std::pair{1080, 2400}));

}  // namespace
