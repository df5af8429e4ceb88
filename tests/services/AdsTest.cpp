/*
 * Drives fullscreen ads and the banner through the KV calls against scripted services, and checks
 * the answers given, the ads shown and the analytics events. A test starts the services and hands
 * over a configuration, then moves the clock or lets a network load, fail or stay silent. Requests
 * answer through a callback, so the fixture gathers the answers in a list, where a missing or
 * doubled answer shows up as a wrong length. Time is simulated, which lets the tests stand just
 * before and just after a limit.
 */
#include "ServicesTest.h"

namespace {

using Loading = ScriptedAdvertising::Loading;

class AdsTest : public ServicesTest {
 protected:
  // With these rules for "gameover" and "activate", long after the installation.
  void startWith(const std::string& rules, Loading loading = Loading::succeeds) {
    // Set before start(), so that the first load already behaves as the test wants.
    ads.loading = loading;
    start();
    configure(R"({"fsAds": {"gameover": )" + rules + R"(, "activate": )" + rules + "}}");
    driver.step(2);
    // A day exceeds the intervals used in these tests, so the first request is not refused for
    // coming too early.
    driver.advanceNow(KV::DAY);
  }
  void ask(const char* placement = "gameover") {
    KV::showFullscreenAd(placement, [this](bool wasShown) { answers.push_back(wasShown); });
  }
  // Asks once and gives the request four steps to finish. Exactly one answer must have come by
  // then, and the result tells whether an ad was shown. Earlier answers are dropped, so a test
  // that counts them itself uses ask() instead.
  bool gets(const char* placement) {
    answers.clear();
    ask(placement);
    driver.step(4);
    EXPECT_THAT(answers, SizeIs(1));
    return answers == std::vector{true};
  }

  ScriptedAdvertising& ads = *all.advertising;
  std::vector<std::string>& events = all.analytics->events;
  std::vector<bool> answers;
};

// With a null configuration the built-in placements apply, with 120 seconds between ads. The limit
// itself still refuses and one millisecond more allows, counted first from the installation and
// then from the last ad, whichever placement showed it.
TEST_F(AdsTest, TheBuiltInPlacementsShareOneInterval) {
  start();
  KV::setRemoteConfig(nullptr);
  driver.advanceNow(120'000);
  ask("interlevel");
  EXPECT_THAT(answers, ElementsAre(false)) << "exactly the interval after the installation";
  driver.advanceNow(1);
  EXPECT_TRUE(gets("interlevel"));
  EXPECT_TRUE(ads.isReady) << "the next one is loaded when this one is closed";
  EXPECT_FALSE(gets("gameover"));
  driver.advanceNow(KV::DAY);
  EXPECT_FALSE(gets("unknown"));
  EXPECT_FALSE(gets("dailybonus")) << "not on the first launch";
  EXPECT_FALSE(gets("gameover")) << "that refusal has restarted the interval";
  beAway(KV::DAY);
  // This refusal, unlike the one for dailybonus above, does not restart the interval, or the next
  // request would fail.
  EXPECT_FALSE(gets("activate"));
  EXPECT_TRUE(gets("dailybonus"));
  EXPECT_EQ(ads.shown, 2);
}

// Three ways to switch a placement off: no networks, strategy 0, and fullscreenAds 0 for the whole
// game. None of them may leave an analytics event, which is checked after the loop.
TEST_F(AdsTest, EverySwitchRefusesAtOnce) {
  startWith("{}");
  for (const char* off :
       {R"({"fsAds": {"gameover": {"interval": 1}}})",
        R"({"fsAds": {"gameover": {"interval": 1, "networks": [["am"]], "strategy": 0}}})",
        R"({"fsAds": {"gameover": {"interval": 1, "networks": [["am"]]}}, "fullscreenAds": 0})"}) {
    configure(off);
    EXPECT_FALSE(gets("gameover")) << off;
  }
  // Turns the general switch on again without a table, so the one from the last round, with
  // interval 1 and network am, stays in force.
  configure(R"({"fullscreenAds": 1})");
  config.set("paid", true);
  configure(R"({"fsAds": {}})");
  EXPECT_FALSE(gets("gameover"));
  EXPECT_THAT(events, IsEmpty());
  config.set("paid", false);
  EXPECT_TRUE(gets("gameover")) << "a table that comes while the account pays is not taken";
  startAgain();
  KV::setRemoteConfig(nullptr);
  // 2000 ms exceed the saved table's interval of one second but not the built-in 120 seconds, so
  // an ad here proves that the table was loaded.
  driver.advanceNow(2000);
  EXPECT_TRUE(gets("gameover")) << "by the saved table";
}

// enableAds() undoes the two disable calls but does not overrule the configuration: fullscreen ads
// return, while the banner stays off because of bannerAds 0.
TEST_F(AdsTest, SwitchedOnAgainTheyFollowTheLastConfiguration) {
  startWith(R"({"interval": 0, "networks": [["am"]]})");
  configure(R"({"bannerAds": 0})");
  KV::disableFSAds();
  KV::disableBannerAds();
  EXPECT_FALSE(gets("gameover"));
  KV::enableAds();
  EXPECT_TRUE(gets("gameover"));
  KV::showNativeBannerAd({0, 910, 540, 50});
  EXPECT_FALSE(ads.banner);
}

// The ad of am comes from ads and that of en from all.mediation. First neither has one, then en
// steps in for the failing am, and finally am loads and wins because it stands earlier in the
// list.
TEST_F(AdsTest, TheWaterfallTriesItsNetworksInTurn) {
  startWith(R"({"interval": 0, "networks": [["cb", "am", "en"]]})", Loading::fails);
  EXPECT_FALSE(gets("gameover"));
  EXPECT_THAT(events, ElementsAre("fsAdNonAvailable", "FSAdEnhanceNotReady_gameover"));
  all.mediation->hasInterstitial = true;
  EXPECT_TRUE(gets("gameover"));
  EXPECT_EQ(events.back(), "FSAdEnhanceShow_gameover");
  ads.loading = Loading::succeeds;
  EXPECT_TRUE(gets("gameover"));
  EXPECT_EQ(ads.shown, 1);
  EXPECT_THAT(all.mediation->shown, ElementsAre("gameover"));
  // Longer than the ten seconds a request may last, so a timer left running by a finished request
  // would report here.
  driver.wait(11);
  EXPECT_EQ(all.analytics->count("fsAdTimeout"), 0);
}

TEST_F(AdsTest, AfterAnActivationTheFallbackWaitsTwoSeconds) {
  startWith(R"({"interval": 0, "networks": [["cb"]]})");
  ask("activate");
  driver.wait(1.9);
  EXPECT_THAT(answers, IsEmpty());
  driver.wait(0.2);
  EXPECT_THAT(answers, ElementsAre(false));
}

// A request ends after ten seconds, here between 9.9 and 10.1. What the network reports later must
// neither answer again nor show an ad, nor may it reach the request that follows.
TEST_F(AdsTest, ATimedOutRequestStaysOver) {
  startWith(R"({"interval": 0, "networks": [["am", "en"]]})", Loading::neverEnds);
  all.mediation->hasInterstitial = true;
  ask();
  // A failed banner says nothing about the fullscreen ad, so the request must go on waiting.
  ads.onFailed.emit(Advertising::Kind::banner);
  driver.wait(9.9);
  EXPECT_THAT(answers, IsEmpty());
  driver.wait(0.2);
  EXPECT_THAT(answers, ElementsAre(false));
  ads.fail();
  ads.receive();

  configure(R"({"fsAds": {"activate": {"interval": 0, "networks": [["cb"]]}}})");
  ask("activate");  // runs for two seconds
  ads.fail();
  ads.receive();
  driver.wait(20);
  EXPECT_THAT(answers, ElementsAre(false, false));
  EXPECT_EQ(ads.shown, 0);
  // There is no event from en, although it had an ad ready: the time-out ends the whole request
  // and does not move on to the next network.
  EXPECT_THAT(events, ElementsAre("fsAdTimeout", "fsAdNonAvailable"));
}

// There is one pending request at a time. The second replaces the first, whose callback is dropped
// without an answer, and the ad that then arrives is shown once, for the second.
TEST_F(AdsTest, ALaterRequestTakesTheOneSlot) {
  startWith(R"({"interval": 0, "networks": [["am"]]})", Loading::neverEnds);
  KV::showFullscreenAd("gameover", [] { ADD_FAILURE(); });
  ask();
  ads.receive();
  driver.wait(20);
  EXPECT_THAT(answers, ElementsAre(true));
  EXPECT_EQ(ads.shown, 1);
}

TEST_F(AdsTest, TheAnswerMayAskAgainAndMayFindItsAskerGone) {
  startWith(R"({"interval": 60, "networks": [["am"]]})");
  // The callback asks again from inside the answer. That request is refused by the 60 second
  // interval, which the ad just shown has started.
  KV::showFullscreenAd("gameover", [this] { ask(); });
  driver.step(3);
  EXPECT_THAT(answers, ElementsAre(false));
  driver.advanceNow(KV::DAY);
  // Nothing else holds this object once the line is done. The ad must still be shown when its
  // answer finds nobody.
  KV::showFullscreenAd("gameover", bind(make<Object>(), &Object::dispose));
  driver.step(3);
  EXPECT_EQ(ads.shown, 2);
}

// interval is in seconds but rewarded is in minutes: 31 minutes make the rewarded ad due again, 29
// do not. While none is ready, the request falls through to the networks.
TEST_F(AdsTest, ARewardedAdComesFirstWhenItIsDue) {
  startWith(R"({"interval": 0, "rewarded": 30, "networks": [["am"]]})");
  EXPECT_TRUE(gets("gameover"));
  EXPECT_THAT(events, ElementsAre("RewardedAdEnhanceNotReady"));

  all.mediation->hasRewarded = true;
  // The last column is the running total of ads.shown, which starts at 1 from the request above.
  // Earning and declining both count as shown, while a failure falls back to am and raises the
  // total to 2.
  const struct {
    Signal& end;
    const char* event;
    int interstitials;
  } cases[] = {{all.mediation->onEarned, "RewardedAdEnhanceCompleted", 1},
               {all.mediation->onClosedEarly, "RewardedAdEnhanceDeclined", 1},
               {all.mediation->onFailed, "RewardedAdEnhanceUnavailable", 2}};
  for (const auto& [end, event, interstitials] : cases) {
    driver.advanceNow(31 * KV::MINUTE);
    answers.clear(), events.clear();
    ask();
    driver.wait(30);  // longer than the time-out
    end.emit();
    // The second signal comes after the request has ended and must not add an answer or an event.
    end.emit();
    driver.step(3);
    EXPECT_THAT(answers, ElementsAre(true));
    EXPECT_THAT(events, ElementsAre(event));
    EXPECT_EQ(ads.shown, interstitials);
  }
  // No time has passed since the failed rewarded ad, yet one is due again, because a failure does
  // not start the 30 minutes. Only the gets() below adds an interstitial, hence 3.
  ask();
  all.mediation->onEarned.emit();
  driver.advanceNow(29 * KV::MINUTE);
  EXPECT_TRUE(gets("gameover"));
  EXPECT_EQ(ads.shown, 3);
}

// A banner asked for before the configuration is remembered and appears with it, unless it was
// hidden meanwhile. Its edge follows from the rectangle: y 0 gives the top, y 910 the bottom.
TEST_F(AdsTest, TheBannerWaitsForTheConfigurationWhileItIsWanted) {
  start();
  KV::showNativeBannerAd({0, 0, 540, 50});
  EXPECT_FALSE(ads.banner);
  configure("{}");
  EXPECT_EQ(ads.banner, Advertising::Edge::top);
  KV::disableBannerAds();
  KV::showNativeBannerAd({0, 910, 540, 50});
  EXPECT_FALSE(ads.banner);
  configure(R"({"bannerAds": 1})");
  KV::showNativeBannerAd({0, 910, 540, 50});
  EXPECT_EQ(ads.banner, Advertising::Edge::bottom);

  // The scripted object outlives the restart, so its banner is emptied by hand to keep the last
  // check from seeing the old one.
  ads.banner.reset();
  startAgain();
  KV::showNativeBannerAd({});
  KV::hideNativeBannerAd();
  configure("{}");
  EXPECT_FALSE(ads.banner);
}

}  // namespace
