#include <thread>

#include "ServicesTest.h"
#include "app/screens/LevelScreen.h"
#include "cloud/VornCloud.h"
#include "hud/BottomPanel.h"
#include "hud/GameMenu.h"
#include "hud/tutorial/TipManager.h"
#include "map/LevelPackCloud.h"
#include "platform/device/CurlHttp.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "support/AllServices.h"
#include "support/DialogHand.h"
#include "support/LocalServer.h"
#include "support/Pictures.h"
#include "support/PlayedBoard.h"
#include "support/TestBackend.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

using namespace std::chrono_literals;

TEST(ServicesInTheGame, APhoneShowsItsBannerAndAdsAndSchedulesReminders) {
  PlayedGame game(640, 1136, 326);
  AllServices all(game);
  game.comeBack();
  game.play();
  EXPECT_TRUE(game.game()->isBottomAds);
  EXPECT_EQ(all.advertising->banner, Advertising::Edge::bottom);
  KV::registerForNotifications();
  // Cleared so that the eleven counted below can come only from the restart, which schedules them
  // again without asking.
  all.notifications->scheduled.clear();
  game.playAgain();
  EXPECT_THAT(all.notifications->scheduled, SizeIs(11));

  KV::setRemoteConfig(parseJson(R"({"fsAds": {"activate": {"interval": 600, "networks": [["am"]]}}})"));
  // Sends the game to the background for so many minutes and returns the running total of ads, not
  // the number this absence brought.
  const auto adsAfterAway = [&](int minutes) {
    game.driver.deactivate();
    game.driver.advanceNow(minutes * KV::MINUTE);
    game.driver.activate();
    game.driver.step(5);
    return all.advertising->shown;
  };
  // The interval of 600 seconds is ten minutes. Eleven minutes bring an ad, six more are too few,
  // and a further six make twelve since that ad and bring the second.
  EXPECT_EQ(adsAfterAway(11), 1);
  EXPECT_EQ(adsAfterAway(6), 1);
  EXPECT_EQ(adsAfterAway(6), 2);
  game.game()->disableAds();
  EXPECT_EQ(adsAfterAway(11), 2);
  EXPECT_FALSE(all.advertising->banner);
  EXPECT_THAT(game.driver.errors(), IsEmpty());
}

// Without AllServices a request must be answered within the call itself, since a game that waited
// for an ad would hang. Nothing steps the driver between the request and the check.
TEST(ServicesInTheGame, ADesktopHasNoAdsAndWaitsForNone) {
  PlayedGame game(640, 1136, 326);
  game.comeBack();
  game.start();
  std::optional<bool> answer;
  KV::showFullscreenAd(KV::ADLOCATION_GAMEOVER, [&](bool wasShown) { answer = wasShown; });
  EXPECT_EQ(answer, false) << "before any configuration";
  game.arrive();
  EXPECT_FALSE(game.game()->isBottomAds);
  // Being marked a cheater brings the banner to a paying player on a phone, as the next test
  // shows, but must not reserve room for one here.
  game.game()->data->setIsCheater(true);
  EXPECT_FALSE(game.game()->isBottomAds);
  EXPECT_FALSE(KV::isPayingUser() || Main::CONFIG["paid"].toFlag() ||
               VornCloud::instance()->wasAnyPurchase());
  EXPECT_FALSE(KV::hasReminders() || KV::hasMail() || KV::hasPrivacyPolicy() || KV::hasStore() ||
               KV::hasRating());
}

// Synchronises a paying player with and without the cheater mark, which makes the banner come and
// go while a screen is open, and measures whether the controls move with it.
TEST(ServicesInTheGame, AScreenKeepsAStripExactlyWhileItHasABanner) {
  PlayedGame game(640, 1136, 326);
  AllServices all(game);
  game.comeBack();
  game.play();
  TestBackend backend(game.driver);
  // Gives the player new data on the server, synchronises, and tells whether a banner is there
  // afterwards. The picture's name depends on the banner, so both layouts are kept.
  const auto bannerAfterSync = [&](bool isLocked) {
    backend.changePlayer(Value::object({{"isPaid", true}, {"isCheater", isLocked}}));
    VornCloud::instance()->startSync();
    backend.settle();
    Pictures::take(game.driver, game.screenName() + (all.advertising->banner ? "_with_banner" : ""));
    return all.advertising->banner.has_value();
  };
  // Takes the bottom panel in a level and the options button on other screens as the measure of
  // where the controls stand.
  const auto controlsY = [&] {
    if (const auto level = GameLocation::instance()) return level->bottomPanel->content->y();
    return DialogHand::buttonIn(*game.screen()->content, ButtonUtil::ICON_TONE_OPTIONS)->y();
  };
  const auto data = game.game()->data;
  data->levelNum = 13;  // 12 has a lesson
  ASSERT_TRUE(EditingLevelDataManager(*data).createEditingLvlDataByLvlNum(13));
  // The empty first entry stands for the screen the game is already on, so no change is made for
  // it.
  for (const Ref<Screen>& next :
       {Ref<Screen>(), Ref<Screen>(make<LevelPackCloud>()), Ref<Screen>(make<LevelScreen>())}) {
    if (next) game.changeTo(next);
    // What opens or teaches stands where the board was.
    game.driver.until(
        [] { return !GameLocation::instance() || GameLocation::instance()->gameMenu->isAllAnimDone; });
    EXPECT_FALSE(bannerAfterSync(false));
    const double before = controlsY();
    EXPECT_TRUE(bannerAfterSync(true)) << "the lock brings it back";
    // The strip pushes the controls up by the banner's height converted to the game's own scale,
    // with one unit allowed for rounding.
    EXPECT_NEAR(before - controlsY(), KV::BANNERAD_HEIGHT / Main::scaleY, 1);
    // A second synchronisation with the same data takes the banner away again, and the controls
    // must return to exactly where they were.
    EXPECT_FALSE(bannerAfterSync(true));
    EXPECT_EQ(controlsY(), before);
  }

  data->levelNum = 12;
  game.changeTo(make<LevelScreen>());
  // The tip must be on display before the banner arrives, because the layout stays still only
  // during a lesson.
  ASSERT_TRUE(game.driver.until([&] { return game.game()->tipManager && game.game()->tipManager->isTip; }));
  const double before = controlsY();
  bannerAfterSync(false);
  EXPECT_TRUE(bannerAfterSync(true));
  EXPECT_EQ(controlsY(), before) << "the lesson shows where things are";
}

// Builds a list in which every level allows the same number of moves, so a single number tells
// whether a level came from it.
std::string levelList(int count, int moves) {
  std::string list = "<data>";
  for (int number = 1; number <= count; ++number)
    list += "<level num='" + std::to_string(number) + "' moveCount='" + std::to_string(moves) + R"('
        difficult='1' pointsToOneStar='100' colors='1,2,3,4' percents='15,15' elementTasks='1:7:0'>
        <row>0,0,0,0</row><row>0,0,0,0</row><row>0,0,0,0</row><row>0,0,0,0</row></level>)";
  return list + "</data>";
}

// Serves a level list in four conditions and checks that the complete one alone replaces the
// shipped levels. 280 levels are enough and 279 are not.
TEST(ServicesInTheGame, ARealServerBringsADealAndANewLevelList) {
  // curl obeys this variable, so a proxy set on the machine does not catch requests to the local
  // server.
  setenv("no_proxy", "127.0.0.1", 1);
  constexpr int MOVES = 77;
  const std::string list = levelList(280, MOVES), page = LocalServer::page(list);
  // Two of the cases are cut in different places: broken is a complete answer holding half a list,
  // while connection lost is an answer that itself stops halfway.
  const struct {
    const char* name;
    std::string reply;
    bool isPlayed;
  } cases[] = {
      {"whole", page, true},
      {"broken", LocalServer::page(list.substr(0, list.size() / 2)), false},
      {"short", LocalServer::page(levelList(279, MOVES)), false},
      {"connection lost", page.substr(0, page.size() / 2), false},
  };
  for (const auto& served : cases) {
    SCOPED_TRACE(served.name);
    LocalServer server([&](const std::string& request) {
      return LocalServer::Reply{request.starts_with("GET /levels.xml") ? served.reply : LocalServer::page(R"(
          {"params": {"config_android": {"levelsVersion": 1021,
           "iapsale": {"product": "qz7_pack2_sale", "start": "1/1/2024", "end": "1/1/2025"}}}})")};
    });
    // Counts the end of the download, whichever it is.
    struct Watched : CurlHttp {
      // Set before the answer is passed on and for failures too, so the wait below ends in each of
      // the four cases.
      bool hasLevelsEnded = false;
      Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure) override {
        if (!request.address.ends_with("levels.xml")) return CurlHttp::send(request, onSuccess, onFailure);
        return CurlHttp::send(
            request, [=, this](const HttpAnswer& answer) { hasLevelsEnded = true, onSuccess(answer); },
            [=, this](const HttpFailure& failure) { hasLevelsEnded = true, onFailure(failure); });
      }
    };
    PlayedBoard game;
    // Runs ahead of the start, so the first requests already go through the watched client to the
    // local server. It is removed after playAgain(), and the later restart does not set all this
    // up again.
    game.beforeStart = [&] {
      setHttp(std::make_unique<Watched>());
      replaceSettings("cloudAddress = " + server.address("/parse/") +
                      "\ncloudAppId = a\nstaticsAddress = " + server.address());
    };
    game.comeBack();
    game.playAgain();
    game.beforeStart = nullptr;
    ASSERT_TRUE(game.driver.until([] {
      // The server answers in real time, which the driver's clock does not provide, so each poll
      // sleeps a millisecond.
      std::this_thread::sleep_for(1ms);
      return static_cast<Watched&>(http()).hasLevelsEnded;
    }));
    const auto moves = [&] {
      game.openLevel(1);
      return game.level()->movesLeft();
    };
    VornCloud::instance()->lastSmartDailyBonusDate = now();
    game.changeTo(make<LevelPackCloud>());
    DialogHand(game.driver).await<AwesomeDealDialog>();
    // Read before the restart: a list that has arrived must not change the running game. Even in
    // the whole case the 77 moves appear only after playAgain().
    const int shipped = moves();
    game.playAgain();
    EXPECT_NE(shipped, MOVES);
    EXPECT_EQ(moves(), served.isPlayed ? MOVES : shipped);
    EXPECT_THAT(game.driver.errors(), IsEmpty());
  }
}

}  // namespace
