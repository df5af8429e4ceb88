/*
 * Checks what a start of the facade does and leaves behind: banner sizes, defaults in the caller's
 * record, the calls the services receive, and the state kept from run to run. The fixture's tests
 * let time pass with beAway() and read the stored record with saved(). The plain tests do without
 * the scripted phone; the tablet test builds its own driver so that it can end the run early.
 */
#include <set>

#include "ServicesTest.h"
#include "services/RandomUtil.h"
#include "services/ads/Banner.h"
#include "support/FailingFileSystem.h"

namespace {

using StartTest = ServicesTest;

TEST(BannerStrip, ItsHeightFollowsScreenAndDensity) {
  // Each case is height, density and strip in pixels. At density 480 a unit is 480 / 160 = 3
  // pixels, so 1920 pixels are 640 units and a strip of 50 units takes 150. Fractions go up: 90
  // units at 420 are 236.25 pixels, hence 237.
  const int cases[][3] = {
      {1920, 480, 150}, {2048, 320, 180}, {800, 320, 64}, {1136, 326, 102}, {2400, 420, 237}};
  for (const auto& [height, density, pixels] : cases) EXPECT_EQ(Banner::heightOn(height, density), pixels);
  EXPECT_EQ(Banner::heightOn(1920, std::nullopt), 0);
}

TEST(BannerStrip, ATabletIsMeasuredAndForgottenWithItsRun) {
  {
    Driver driver({.width = 768, .height = 1024, .drawing = false, .dotsPerInch = 160});
    KV::init(&program().stage());
    EXPECT_TRUE(KV::TABLET);
    EXPECT_EQ(KV::ORIENTATION, KV::PORTRAIT);
    EXPECT_EQ(KV::BANNERAD_TOP_RECT, (Rect{0, 0, 768, 90}));
    EXPECT_EQ(KV::BANNERAD_BOTTOM_RECT, (Rect{0, 934, 768, 90}));
  }
  // The driver ended with the block, and the run with it: the height is back to 0 and a question
  // to the facade throws.
  EXPECT_EQ(KV::BANNERAD_HEIGHT, 0);
  EXPECT_THROW(KV::isPayingUser(), Error);
}

TEST_F(StartTest, TheCallersRecordGetsTheDefaults) {
  Value own = Value::object({{"googleid", "mine"}});
  // The refused call must leave the record as it was. The accepted one fills in missing keys in
  // place and keeps the caller's own googleid.
  EXPECT_THROW(KV::init(nullptr, own), Error);
  EXPECT_EQ(own.size(), 1u);
  KV::init(&program().stage(), own);
  EXPECT_EQ(own.text("gameid"), "test");
  EXPECT_EQ(own.text("googleid"), "mine");
  EXPECT_EQ(own.number("version"), 100);
  EXPECT_EQ(own.flag("paid"), false);
}

TEST_F(StartTest, EveryServiceIsStartedWithItsKey) {
  start();
  EXPECT_THAT(all.attribution->calls,
              ElementsAre("uninstalls 123", "start attribution", "launch", "deep link"));
  EXPECT_EQ(all.analytics->key, "ANALYTICS");
  EXPECT_EQ(all.advertising->loads, 1);
  EXPECT_EQ(all.push->registrations, 0) << "not without consent";
  beAway(1000);
  // The list ended in "deep link" before, so this "launch" can only come from the return.
  EXPECT_EQ(all.attribution->calls.back(), "launch");
  EXPECT_EQ(KV::getDeviceModel(), "Maker Model 7");
  EXPECT_EQ(KV::getDeviceOS(), "Android 12");
}

TEST_F(StartTest, OnlyARealAdvertisingIdCounts) {
  start();
  for (const char* none : {"limited", "00000000-0000-0000-0000-000000000000", ""}) {
    all.advertising->id = none;
    EXPECT_EQ(KV::getDeviceID(), std::nullopt) << none;
  }
  all.advertising->id = "00000000-0000-0000-0000-00000000000a";
  EXPECT_EQ(KV::getDeviceID(), all.advertising->id);
}

TEST_F(StartTest, TheFirstLaunchEndsWithFiveMinutesAway) {
  const double installed = now();
  driver.advanceNow(5000);
  start();
  EXPECT_EQ(saved("firstlaunchtime").toNumber(), now());
  EXPECT_EQ(saved("lastFullscreenAdTime").toNumber(), now());
  EXPECT_EQ(saved("levelsversion").toInt(), 1020);
  EXPECT_FALSE(KV::isRegisteredForNotifications());
  // An absence of 4:59 leaves the first launch open, one of 5 minutes ends it. Only then does
  // firstlaunchtime move from the moment of the start to the one 5 seconds earlier.
  beAway(5 * KV::MINUTE - 1000);
  EXPECT_TRUE(saved("firstlaunch").toFlag());
  beAway(5 * KV::MINUTE);
  EXPECT_FALSE(saved("firstlaunch").toFlag());
  EXPECT_EQ(saved("firstlaunchtime").toNumber(), installed);
}

TEST_F(StartTest, PayingIsRememberedUntilTheRecordIsCleared) {
  start();
  KV::setPayingUser();
  KV::setPayingUser();
  EXPECT_EQ(all.analytics->count("kvPayingUser"), 1);
  startAgain();
  EXPECT_TRUE(KV::isPayingUser());
  EXPECT_FALSE(saved("firstlaunch").toFlag());
  KV::clearSavedData();
  EXPECT_FALSE(KV::isPayingUser());
  EXPECT_TRUE(saved("firstlaunch").toFlag());
  // Clearing is not a new start: firstlaunch reads true again, but the ad time that a start writes
  // is absent.
  EXPECT_TRUE(saved("lastFullscreenAdTime").isMissing());
}

TEST_F(StartTest, AFailedFlushIsTriedAgainOnLeaving) {
  bool isFull = false;
  storage().open(std::string(storage().folder()), std::make_unique<FullDisk>(isFull));
  start();
  // The disk fills up only after the start, so just the write of the paying state fails. Memory
  // still holds that state; leaving with room on the disk writes it, and the restart proves that
  // it arrived.
  isFull = true;
  KV::setPayingUser();
  EXPECT_TRUE(KV::isPayingUser());
  isFull = false;
  driver.deactivate();
  startAgain();
  EXPECT_TRUE(KV::isPayingUser());
}

TEST(RandomUtilTest, NumbersKeepToTheirRanges) {
  std::set<int> numbers, indices;
  for (int i = 0; i < 200; ++i) {
    // The first bound is excluded and the second included, so 5 and 2 give 2, 3 or 4; a weight of
    // 0 is never chosen. With weights 3 and 1, missing the rarer index in 200 draws has a chance
    // of about 0.75^200, or 1e-25, so the exact sets below are stable.
    numbers.insert(RandomUtil::generateRandom(5, 2));
    indices.insert(RandomUtil::chooseWeighedItem(std::array{0, 3, 0, 1}));
    EXPECT_TRUE(RandomUtil::chance(1));
  }
  EXPECT_THAT(numbers, ElementsAre(2, 3, 4));
  EXPECT_THAT(indices, ElementsAre(1, 3));
  EXPECT_EQ(RandomUtil::generateRandom(3, 3), 3);
  EXPECT_THAT(RandomUtil::generateRandomArray(4), UnorderedElementsAre(0, 1, 2, 3));
}

}  // namespace
