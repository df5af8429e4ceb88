/*
 * Checks how a configuration turns into sales, update notices and stored game data, and how a
 * build without a backend fetches one for itself. Tests feed in a configuration, move the clock to
 * the edge of a window and read the outcome through KV. Sales are compared as short texts with
 * whole minutes, so the few milliseconds a step may take do not matter.
 */
#include <cmath>

#include "ServicesTest.h"
#include "support/TimeZone.h"

namespace {

using RemoteConfigTest = ServicesTest;

// "product passed remaining", in whole minutes
std::string told(const std::optional<Value>& sale) {
  if (!sale) return "none";
  const auto minutes = [&](const char* key) { return std::to_string(std::lround((*sale)[key].toNumber())); };
  return *sale->text("product") + " " + minutes("timepassed") + " " + minutes("timeremaining");
}

TEST_F(RemoteConfigTest, PushSalesOpenInWindowsAfterTheInstallation) {
  start();
  const double installed = now();
  // The 7 is no sale and must be skipped. A opens on day 3 for one day and again every seven days,
  // while B is open for the first hundred.
  configure(R"({"iappush": [7, {"product": "A", "start": 3, "duration": 1, "repeat": 7},
                               {"product": "B", "start": 0, "duration": 100}]})");
  // The first open sale in the list wins. At 3.5 days A is half through its 1440 minutes; at
  // exactly 4 it is over and B shows 4 * 1440 = 5760 passed; at 10.2 A has reopened on day 10, 288
  // minutes ago.
  const std::pair<double, const char*> cases[] = {
      {2.5, "B 3600 140400"}, {3.5, "A 720 720"}, {4, "B 5760 138240"}, {10.2, "A 288 1152"}};
  for (const auto& [days, sale] : cases) {
    // Moves to a moment counted from the installation, not from the previous case.
    driver.advanceNow(installed + days * KV::DAY - now());
    EXPECT_EQ(told(KV::getPushSaleData()), sale) << days;
  }
  KV::setPayingUser();
  EXPECT_EQ(told(KV::getPushSaleData()), "none");
}

TEST_F(RemoteConfigTest, ADealRunsStrictlyBetweenItsLocalDates) {
  const TimeZone zone;
  start();
  configure(R"({"iapsale": {"product": "D", "start": "1/10/2025 12:00", "end": "1/12/2025 12:00"}})");
  // Stands on the start itself, which does not count yet. The two days have 2880 minutes, so a
  // minute later 2879 remain, and the end itself is outside too.
  driver.advanceNow(fromLocal({2025, 1, 10, 12}) - now());
  EXPECT_EQ(told(KV::getIAPDealData()), "none");
  driver.advanceNow(KV::MINUTE);
  EXPECT_EQ(told(KV::getIAPDealData()), "D 1 2879");
  driver.advanceNow(2879 * KV::MINUTE);
  EXPECT_EQ(told(KV::getIAPDealData()), "none");
}

TEST_F(RemoteConfigTest, OffersOutliveTheRunButNotTheNextConfiguration) {
  // The iapsale object is left open here, so that each use can add to it before closing it.
  const std::string deal = R"({"iapsale": {"product": "D", "start": "1/1/2024", "end": "1/1/2025")";
  start();
  configure(deal + R"(}, "iappush": [{"product": "P", "start": 0, "duration": 1}], "iappushtest": true})");
  EXPECT_TRUE(KV::showHiddenIAPs());
  startAgain();
  KV::setRemoteConfig(nullptr);
  // The push sale goes before the deal. A paying player gets no push sales and so sees the deal,
  // until allusers false withdraws that as well.
  EXPECT_THAT(told(KV::getIAPSaleData()), StartsWith("P"));
  KV::setPayingUser();
  EXPECT_THAT(told(KV::getIAPSaleData()), StartsWith("D"));
  configure(deal + R"(, "allusers": false}})");
  EXPECT_EQ(told(KV::getIAPSaleData()), "none");
  configure(deal + R"(}, "gamedata": {"a": 1}, "iappushtest": true})");
  // An empty configuration clears the offers and the test switch, but the game data stays.
  configure("{}");
  EXPECT_EQ(told(KV::getIAPSaleData()), "none");
  EXPECT_FALSE(KV::showHiddenIAPs());
  EXPECT_EQ(KV::getGameData().number("a"), 1);
}

TEST_F(RemoteConfigTest, TheSaleAlertGrantsItsPackAndRestsForThreeHours) {
  std::vector<std::string> granted;
  const Callback grant = [&](const std::string& product) { granted.push_back(product); };
  start();
  EXPECT_FALSE(KV::tryToShowIAPSaleDialog(grant));
  configure(R"({"iappush": [{"product": "P", "text": "Look!", "start": 0, "duration": 1}]})");
  EXPECT_TRUE(KV::tryToShowIAPSaleDialog(grant));
  EXPECT_THAT(all.alerts->shown, ElementsAre(FieldsAre("AWESOME DEAL!", "Look!", "No thanks", "I want it!")));
  all.alerts->press("No thanks");
  // 180 minutes are exactly the pause and still refuse; one more millisecond lets the alert
  // return. The sale lasts a day, so it is still open.
  driver.advanceNow(180 * KV::MINUTE);
  EXPECT_FALSE(KV::tryToShowIAPSaleDialog(grant));
  driver.advanceNow(1);
  EXPECT_TRUE(KV::tryToShowIAPSaleDialog(grant));
  all.alerts->press("I want it!");
  EXPECT_THAT(granted, ElementsAre("P"));
}

// While a newer version than 102 is announced, the ad request and the reminders wait. The first
// configuration with the build's own version releases them, and the second must not answer the
// request again.
TEST_F(RemoteConfigTest, ANewerBuildIsAnnouncedAndHoldsBackWhatWaits) {
  std::vector<std::pair<int, bool>> updates;
  int answers = 0;
  start(R"({"notifications": {"autoregister": true, "days": [1], "texts": ["a"]}})",
        [&](int version, bool forced) { updates.emplace_back(version, forced); });
  KV::showFullscreenAd("gameover", [&] { ++answers; });
  configure(R"({"version": 103})");
  configure(R"({"version": 103, "forceupdate": true})");
  EXPECT_EQ(answers, 0);
  EXPECT_THAT(all.notifications->scheduled, IsEmpty());
  configure(R"({"version": 102})");
  configure(R"({"version": 102})");
  EXPECT_THAT(updates, ElementsAre(Pair(103, false), Pair(103, true)));
  EXPECT_EQ(answers, 1);
  EXPECT_THAT(all.notifications->scheduled, SizeIs(1));
}

TEST_F(RemoteConfigTest, WithoutAHandlerThePlayerIsAskedToUpdate) {
  start();
  KV::showNativeBannerAd({});
  configure(R"({"version": 103, "forceupdate": true})");
  // A forced update offers no second button, so the empty text is expected. The optional one below
  // can be put off with Later, which then lets the banner appear.
  EXPECT_THAT(all.alerts->shown.back(),
              FieldsAre("Update Available", HasSubstr("required"), "Update Now!", ""));
  all.alerts->press("Update Now!");
  EXPECT_THAT(all.addresses->opened, ElementsAre("market://details?id=example.quenzel"));
  configure(R"({"version": 103})");
  EXPECT_FALSE(all.advertising->banner);
  all.alerts->press("Later");
  EXPECT_TRUE(all.advertising->banner);
  EXPECT_EQ(all.analytics->count("updateClicked"), 1);
}

TEST_F(RemoteConfigTest, ABuildWithoutABackendFetchesItselfButNotTooOften) {
  serve("<html>");
  start(R"({"noserver": true})");
  // Copied before takeRequests() empties the list, as the address is needed again below.
  const HttpRequest request = driver.http().requests.at(0);
  EXPECT_THAT(request.query, ElementsAre(Pair("gameid", "quenzel3"), Pair("version", "102")));
  KV::showNativeBannerAd({});
  EXPECT_THAT(takeRequests(), ElementsAre("https://publisher.example/scripts/android/config.php"));
  EXPECT_TRUE(all.advertising->banner) << "an unreadable answer lets the ads go ahead";

  serve(R"({"levelsVersion": 2000})");
  // Nine minutes after the unreadable answer are too few for another attempt, but with the next
  // five it is made. After a readable answer even 59 minutes bring no new request.
  beAway(9 * KV::MINUTE);
  EXPECT_THAT(takeRequests(), IsEmpty());
  beAway(5 * KV::MINUTE);
  EXPECT_THAT(takeRequests(), ElementsAre(request.address, "https://publisher.example/quenzel3/levels.xml"));
  beAway(59 * KV::MINUTE);
  EXPECT_THAT(takeRequests(), IsEmpty());
}

// A hundred thousand entries in both lists must not exhaust the game: the request still ends as
// unavailable, once and without a step of the driver, and fewer than a hundred downloads are
// started.
TEST_F(RemoteConfigTest, HugeListsDoNoHarm) {
  start();
  Value games = Value::list(), networks = Value::list();
  for (int i = 0; i < 100'000; ++i) games.push(i), networks.push(i % 2 ? "en" : "xx");
  const Value rules = Value::object({{"interval", -1}, {"networks", Value::list({networks})}});
  KV::setRemoteConfig(
      Value::object({{"promoGames", games}, {"fsAds", Value::object({{"gameover", rules}})}}));
  KV::showFullscreenAd("gameover");
  EXPECT_EQ(all.analytics->count("fsAdNonAvailable"), 1);
  EXPECT_LT(takeRequests().size(), 100u);
}

}  // namespace
