/*
 * Takes the cloud client through logins, logouts, failures and restarts, and checks which Player
 * row it ends on, which diamonds go along and which signals are heard. Most tests call play()
 * first, for a player with 50 free and 12 bought diamonds, and then log in. A row planted by
 * elsewhere() carries the account's id, so that the login has another player to move to. Bought
 * diamonds are the ones that may be added up, and only if they do not belong to another account.
 */
#include "CloudTest.h"

namespace {

class AccountTest : public CloudTest {
 protected:
  void login(const std::string& id = "me") {
    social->userId = id;
    // Empties the list of signals, so times() afterwards counts this login alone.
    heard();
    cloud()->connectFB("Settings");
    backend.settle();
  }
  void logout() {
    heard();
    cloud()->disconnectFacebook();
    backend.settle();
  }
  // A player of that account on another phone: level 20, 80 free and 30 bought diamonds.
  std::string elsewhere(const std::string& id) {
    const std::string player = backend.add(
        "Player", Rows::joined(parseJson(R"({"fbActive":true,"maxDoneLevel":20,"diamonds":80,"realDiamond":30,
                                             "fbReward":true,"isCheapIAP":false})"),
                               Value::object({{"fbId", id}})));
    // A second phone for that player: after a login that moves there, two Device rows can point to
    // it.
    backend.add("Device", Value::object({{"playerId", Rows::pointer(player)}}));
    return player;
  }
  void play() {
    join();
    cloud()->logVictory({.maxDoneLevel = 12});
    cloud()->createNewScoreData({{0, 900, 2, ""}});
    // The 12 bought diamonds are what later sums are built on, such as 30 + 12 = 42 after a merge.
    backend.setDiamonds(50, 12);
  }
  std::vector<Value> rowsOf(const std::string& className, const std::string& player) {
    return backend.rows(className, Value::object({{"playerId", Rows::pointer(player)}}));
  }
  Value row(const std::string& player) {
    return backend.rows("Player", Value::object({{"objectId", player}})).at(0);
  }
};

TEST_F(AccountTest, AFirstLoginKeepsThePlayerAndEarnsTheReward) {
  play();
  const std::string player = state().playerId;
  login();
  EXPECT_EQ(state().playerId, player);
  EXPECT_EQ(pick(backend.player(), {"fbId", "fbActive", "name"}),
            R"({"fbId":"me","fbActive":true,"name":"Robin"})");
  EXPECT_EQ(times("loggedIn"), 1);
  EXPECT_EQ(times("rewardDue"), 1);
  EXPECT_EQ(Rows::text(sentRows(driver, "FbUsers").at(0), "location"), "Settings");
  // A further account on the same phone must not be counted as another new user.
  login("other");
  EXPECT_EQ(analytics->count("facebookUsers"), 1);
}

TEST_F(AccountTest, ThePaidRewardIsToldUntilTheRowSaysSo) {
  play();
  login();
  // The paid reward cannot reach the row, neither at fixReward() nor at the sync. The next sync
  // has to send it without being asked again.
  fail("PUT Player");
  cloud()->fixReward();
  sync();
  fail("");
  EXPECT_EQ(backend.player().flag("fbReward"), false);
  sync();
  EXPECT_EQ(backend.player().flag("fbReward"), true);
}

TEST_F(AccountTest, ALoginMovesToTheAccountsPlayerWithTheBoughtDiamonds) {
  play();
  const std::string account = elsewhere("me");
  // Called directly, since login() would settle the backend before the sync could get in between.
  cloud()->connectFB("Settings");
  cloud()->startSync();  // its row must not decide on the reward
  backend.settle();
  EXPECT_EQ(times("rewardDue"), 0);
  EXPECT_EQ(times("rewardPaid"), 1);
  sync();
  EXPECT_EQ(state().playerId, account);
  EXPECT_EQ(cloud()->getMaxDoneLevel(), 20);
  // 80 free and 30 bought from the account plus the 12 bought here. The 50 free ones of the player
  // left behind are dropped, and its Player and LevelData rows are gone.
  EXPECT_EQ(cloud()->diamonds(), 122);
  EXPECT_EQ(onServer(), (Diamonds{80, 42}));
  EXPECT_EQ(rowsOf("Device", account).size(), 2u);
  EXPECT_EQ(backend.rows("Player").size(), 1u);
  EXPECT_THAT(backend.rows("LevelData"), IsEmpty());
}

TEST_F(AccountTest, AGameThatEndsBeforeTheMergeKeepsThem) {
  play();
  const std::string account = elsewhere("me");
  cloud()->connectFB("Settings");
  // Stops at the moment the player changes. The 12 diamonds are then still to be merged, and the
  // next run must bring them to 30 + 12 = 42.
  ASSERT_TRUE(driver.until([&] { return state().playerId == account; }));
  driver.restart();
  launch();
  sync();
  EXPECT_EQ(onServer(), (Diamonds{80, 42}));
}

TEST_F(AccountTest, AnotherAccountsRowKeepsEverything) {
  int round = 0;
  for (const bool isReinstalled : {false, true})
    for (const bool playsElsewhere : {false, true}) {
      const std::string first = "first" + std::to_string(++round), second = "second" + std::to_string(round);
      SCOPED_TRACE(round);
      // Each round needs its own advertising id and an empty cache, or it could find the player of
      // the round before.
      advertisingId = "ad" + first;
      forgetCache();
      play();
      login(first);
      backend.setDiamonds(68, 12);
      cloud()->setIsCheapIAP(true);
      const std::string old = state().playerId;
      if (playsElsewhere) elsewhere(second);
      if (isReinstalled) forgetCache(), launch();
      login(second);
      EXPECT_EQ(times(playsElsewhere ? "rewardPaid" : "rewardDue"), 1);
      EXPECT_GT(times("price"), 0);
      sync();
      EXPECT_EQ(Rows::text(backend.player(), "fbId"), second);
      // The 12 bought diamonds stay with the first account: the second keeps its 30, or a new
      // player starts with 50 and 0, not with the 68 set above.
      EXPECT_EQ(onServer(), (playsElsewhere ? Diamonds{80, 30} : Diamonds{50, 0}));
      EXPECT_EQ(backend.player().flag("isCheapIAP"), !playsElsewhere);
      EXPECT_EQ(rowsOf("Device", state().playerId).size(), playsElsewhere && isReinstalled ? 2u : 1u);
      // The row that was left keeps its account, its diamonds, its score and its device, so the
      // first account can come back to it.
      EXPECT_EQ(pick(row(old), {"fbId", "realDiamond"}), R"({"fbId":")" + first + R"(","realDiamond":12})");
      EXPECT_EQ(rowsOf("LevelData", old).size(), 1u);
      EXPECT_EQ(rowsOf("Device", old).size(), 1u);
    }
}

TEST_F(AccountTest, AGameThatEndsWhileItLeavesAnotherAccountsRowTakesNothingFromIt) {
  play();
  login("first");
  // The new row for the second account is never confirmed, so the cache is saved in the middle of
  // the change. The next run must still find 50 and 12.
  fail("POST Player", TestBackend::silent);
  login("second");
  cloud()->saveLockalData();
  driver.restart();
  launch();
  sync();
  EXPECT_EQ(onServer(), (Diamonds{50, 12}));
}

TEST_F(AccountTest, AFailedQueryLinksNothing) {
  play();
  const std::string account = elsewhere("me");
  sent();
  fail("GET Player");
  login();
  // No PUT follows the failed query: without knowing whether the account has a player, linking
  // this one could give it two.
  EXPECT_THAT(sent(), ElementsAre("POST FbUsers", "GET Player"));
  EXPECT_THAT(heard(), ElementsAre("loggedIn", "loginFailed", "loggedOut"));
  EXPECT_FALSE(cloud()->isFacebookConnected() || social->hasLogin || state().wasFBUserChecked);
  fail("");
  login();
  EXPECT_EQ(state().playerId, account);
}

TEST_F(AccountTest, AFailedLinkIsAFailedLogin) {
  for (const auto how : {TestBackend::refuses, TestBackend::losesAnswer}) {
    const std::string id = "me" + std::to_string(how);
    forgetCache();
    play();
    const std::string player = state().playerId;
    // The round before ended logged in; this one has to begin without a login.
    social->hasLogin = false;
    fail("PUT Player", how);
    login(id);
    EXPECT_THAT(heard(), ElementsAre("loggedIn", "loginFailed", "loggedOut"));
    EXPECT_FALSE(cloud()->isFacebookConnected() || social->hasLogin);
    fail("");
    login(id);
    // Whichever way the link failed, the second try finds the same player and treats it as a first
    // login, with its 12 diamonds untouched.
    EXPECT_EQ(times("rewardDue"), 1);
    EXPECT_EQ(pick(row(player), {"fbId", "realDiamond"}), R"({"fbId":")" + id + R"(","realDiamond":12})");
  }
}

TEST_F(AccountTest, ALoginBeforeThereIsAPlayerEndsInAStatus) {
  launch();
  // Nothing has been synced, so the login itself has to wait for a player and still end in a
  // status.
  login("fresh");
  EXPECT_EQ(times("rewardDue"), 1);
  EXPECT_EQ(Rows::text(backend.player(), "fbId"), "fresh");

  const std::string account = elsewhere("me");
  forgetCache();
  launch();
  fail("POST Player", TestBackend::silent);  // the login overtakes the creation
  sync();
  login();
  fail("");
  backend.settle();
  EXPECT_EQ(state().playerId, account);
  EXPECT_EQ(times("rewardPaid"), 1);
}

TEST_F(AccountTest, WithoutAProfileNoStrangersPlayerIsTakenOver) {
  const std::string stranger = elsewhere("");
  launch();
  social->failsProfile = true;
  login();
  // The login stands, but whose it is remains unknown. The sync after it must neither move to the
  // stranger's row nor mark the own one as active.
  EXPECT_THAT(heard(), ElementsAre("loggedIn", "noStatus"));
  EXPECT_TRUE(cloud()->isFacebookConnected() && cloud()->isProfilePictureLoadingFailed());
  sync();
  EXPECT_NE(state().playerId, stranger);
  EXPECT_EQ(backend.player().flag("fbActive"), false);
}

TEST_F(AccountTest, ALogoutThatFailsChangesNothing) {
  play();
  login();
  const std::string account = state().playerId;
  // Any one of these requests is enough to stop the logout. The account stays connected each time,
  // which is what lets the next round start.
  for (const char* kind : {"GET Device", "GET Player", "POST Player"}) {
    fail(kind);
    logout();
    EXPECT_EQ(heard().back(), "logoutFailed");
    EXPECT_TRUE(cloud()->isFacebookConnected() && social->hasLogin);
    EXPECT_EQ(state().playerId, account);
  }
}

TEST_F(AccountTest, ALogoutLeavesTheAccountItsLastEarningsAndALoginReturnsToIt) {
  play();
  login();
  const std::string account = state().playerId;
  // The 100 diamonds reach only the phone, so the logout has to deliver them: 12 + 100 = 112 on
  // the account's row.
  fail("PUT Player");
  cloud()->addRealDiamondsToUser(100);
  backend.settle();
  fail("");
  logout();
  EXPECT_THAT(heard(), ElementsAre("scores", "stars", "scores", "stars", "loggedOut", "wantsScores"));
  // The player after the logout starts from nothing but has fbReward set, so a newcomer's login
  // below is told that the reward is paid.
  EXPECT_EQ(pick(backend.player(), {"maxDoneLevel", "diamonds", "realDiamond", "fbReward"}),
            R"({"maxDoneLevel":0,"diamonds":50,"realDiamond":0,"fbReward":true})");
  EXPECT_EQ(row(account)["realDiamond"].toInt(), 112);
  login();
  EXPECT_EQ(state().playerId, account);
  EXPECT_EQ(state().purses, (Diamonds{50, 112}));
  // One Player and one Device row: the player used between logout and login has been removed.
  EXPECT_EQ(backend.rows("Player").size() + backend.rows("Device").size(), 2u);

  logout();
  login("newcomer");  // a later login, and no Device rows
  EXPECT_EQ(times("rewardPaid"), 1);
}

}  // namespace
