/*
 * Runs the cloud client against a test backend and checks both ends after an exchange: the
 * requests sent, the events the game heard and the values then held. A case joins or launches,
 * changes rows or local state, makes kinds of request fail or stay silent, and syncs. The cases
 * hold the client to two rules: a failed or malformed answer is not an empty one, and repeated or
 * overlapping syncs must not create, grant or upload twice.
 */
#include "CloudTest.h"
#include "platform/data/Record.h"

namespace {

using SyncTest = CloudTest;
using testing::Contains;
using testing::Not;

std::vector<LevelScoreData> results(int count) {
  std::vector<LevelScoreData> all;
  for (int level = 0; level < count; ++level) all.push_back({level, 100 + level, 2, ""});
  return all;
}

TEST_F(SyncTest, ANewInstallCreatesOnePlayerHoweverOftenItSyncs) {
  launch();
  cloud()->startSync(true);
  cloud()->startSync();
  EXPECT_FALSE(cloud()->trySync());
  backend.settle();
  EXPECT_THAT(sent(), ElementsAre("POST Player", "POST Device"));
  EXPECT_THAT(heard(), ElementsAre("drawPrice", "wantsScores"));
  EXPECT_EQ(
      pick(backend.player(), {"diamonds", "realDiamond", "maxDoneLevel", "fbId", "fbActive", "fbReward"}),
      R"({"diamonds":50,"realDiamond":0,"maxDoneLevel":0,"fbId":"","fbActive":false})");
  EXPECT_TRUE(cloud()->trySync());
}

// The device row is the way back to the player once the cache is gone. A failed GET must end the
// sync, since going on would create a second player.
TEST_F(SyncTest, AFailedLookupCreatesNothing) {
  advertisingId = "ad";
  join();
  const auto player = cloud()->playerId();
  forgetCache();
  launch();
  fail("GET Device");
  sync();
  EXPECT_THAT(sent(), ElementsAre("GET Device"));
  fail("");
  sync();
  EXPECT_EQ(cloud()->playerId(), player);
}

TEST_F(SyncTest, TheMergeSettlesEveryField) {
  join();
  backend.changePlayer(parseJson(R"({"isPaid":true,"maxDoneLevel":400,"version":7,"isCheapIAP":true,
                                     "isCheater":true,"extraB2":3,"fbReward":null})"));
  state().wasFBConnected = true;
  FreeBoosters granted;
  bool isLocked = false;
  cloud()->Event_AddSomeBatch.addListener([&](Object*, const FreeBoosters& boosters) { granted = boosters; });
  cloud()->Event_CHEATER.addListener([&](Object*, bool locked) { isLocked = locked; });
  sync(true);
  EXPECT_THAT(heard(),
              ElementsAre("noAds", "diamonds", "level", "price", "cheater", "batch", "scores", "stars"));
  // The four extraB fields go back as 0, so the three boosters granted from extraB2 are not
  // granted again by the next sync. The session goes up as an increment, and only for sync(true):
  // after the plain sync below the count is still 1.
  EXPECT_EQ(writeJson(bodyOf(*std::ranges::find(driver.http().requests, "PUT Player", kindOf))),
            R"({"fbReward":true,"version":102,"iOS":false,"extraB1":0,"extraB2":0,"extraB3":0,"extraB4":0,)"
            R"("sessionsCount":{"__op":"Increment","amount":1}})");
  EXPECT_EQ(cloud()->getMaxDoneLevel(), 280);
  EXPECT_EQ(granted.colorBoostCount, 3);
  EXPECT_TRUE(isLocked && cloud()->isCheapIAP() && cloud()->wasAnyPurchase());

  // Now the backend is behind: its false and 3 lose to true and 280, which are written back. The
  // cheater lock instead follows the backend both ways.
  backend.changePlayer(parseJson(R"({"isPaid":false,"maxDoneLevel":3,"isCheater":null})"));
  sync();
  EXPECT_EQ(pick(backend.player(), {"isPaid", "maxDoneLevel", "sessionsCount"}),
            R"({"isPaid":true,"maxDoneLevel":280,"sessionsCount":1})");
  EXPECT_FALSE(isLocked);
}

TEST_F(SyncTest, OverlappingSyncsGrantBoostersAndUploadLevelsOnce) {
  join();
  backend.changePlayer(Value::object({{"extraB1", 2}}));
  // Plays the game's part by handing back what the backend lacks. Raised by several syncs before
  // the upload is done, it would send the same rows again.
  cloud()->Event_SET_ScoreData.addListener([](Object*, const std::vector<LevelScoreData>& known) {
    auto lacking = results(120);
    for (const auto& result : known)
      std::erase_if(lacking, [&](auto& one) { return one.levelNum == result.levelNum; });
    cloud()->createNewScoreData(lacking);
  });
  // For the part that starts with level 0, the first 11 calls give silent and the 12th answers.
  // The counter lives in the closure, hence mutable.
  backend.modeOf = [waits = 0](const HttpRequest& request) mutable {
    const bool isFirstPart =
        kindOf(request) == "POST batch" && bodyOf(request)["requests"].at(0)["body"]["levelNum"].toInt() == 0;
    return isFirstPart && ++waits < 12 ? TestBackend::silent : TestBackend::answers;
  };
  for (int i = 0; i < 3; ++i) cloud()->startSync();
  driver.step(40);
  // This counts events the game heard, so "batch" is the grant of boosters and not the POST batch
  // request examined below.
  EXPECT_EQ(times("batch"), 1);
  EXPECT_EQ(backend.rows("LevelData").size(), 120u);
  std::vector<std::size_t> parts;
  for (const auto& request : driver.http().requests)
    if (kindOf(request) == "POST batch") parts.push_back(bodyOf(request)["requests"].size());
  EXPECT_THAT(parts, ElementsAre(50, 50, 20));
}

TEST_F(SyncTest, ABackendThatIsAwayChangesNothingAndAGonePlayerIsReplaced) {
  advertisingId = "ad";
  join();
  cloud()->createNewScoreData(results(2));
  backend.setDiamonds(7, 9);
  const std::string old = state().playerId;
  sent();
  fail("GET Player");
  sync();
  EXPECT_THAT(sent(), ElementsAre("GET Player"));
  EXPECT_THAT(heard(), IsEmpty());
  EXPECT_EQ(state().playerId, old);

  // With the row removed, the lookup succeeds and finds nothing, unlike the failure above. That
  // allows a new player, but the old device row must go first.
  Record::open("Quenzel_backend")->remove("Player");
  fail("DELETE Device");
  sync();
  EXPECT_THAT(sent(), Not(Contains("GET Device"))) << "it would find the same row for ever";
  fail("");
  sync();
  EXPECT_NE(state().playerId, old);
  EXPECT_EQ(onServer(), (Diamonds{7, 9}));
  EXPECT_THAT(backend.rows("LevelData"), IsEmpty());
  EXPECT_EQ(backend.rows("Device").size(), 1u);
}

// The request for the device row first fails, then stays unanswered over two syncs. The sync after
// that must end with one row, whose id the client holds.
TEST_F(SyncTest, AMergeMakesUpForAMissingDeviceRowOnce) {
  launch();
  fail("POST Device");
  sync();
  fail("POST Device", TestBackend::silent);
  sync();
  sync();
  fail("");
  sync();
  ASSERT_EQ(backend.rows("Device").size(), 1u);
  EXPECT_EQ(cloud()->deviceCloudId(), Rows::id(backend.rows("Device")[0]));
}

TEST_F(SyncTest, AResetIsNotUndoneByASyncThatWasUnderWay) {
  for (const int frames : {0, 1}) {  // during the read of the player, or of the results
    join();
    cloud()->createNewScoreData(results(3));
    cloud()->logVictory({.maxDoneLevel = 3});
    backend.setDiamonds(7, 9);
    std::size_t seen = 0;
    cloud()->startSync();
    driver.step(frames);
    cloud()->Event_SET_ScoreData.addListener(
        [&](Object*, const std::vector<LevelScoreData>& known) { seen += known.size(); });
    cloud()->clearProgress();
    backend.settle();
    EXPECT_EQ(seen + backend.rows("LevelData").size(), 0u);
    EXPECT_EQ(cloud()->getMaxDoneLevel() + backend.player()["maxDoneLevel"].toInt(), 0);
    // A reset returns the first purse to a new player's 50 but keeps the second at 9.
    EXPECT_EQ(state().purses, (Diamonds{50, 9}));
    EXPECT_EQ(sentRows(driver, "ResetProgress").at(0)["maxDoneLevel"].toInt(), 3);
  }
}

// Unlike a reset, the wipe drops the player row too, so the next sync starts a player with 50 and
// 0.
TEST_F(SyncTest, AFullWipeLeavesNothingAndStartsOver) {
  join();
  cloud()->createNewScoreData(results(3));
  backend.setDiamonds(7, 9);
  cloud()->clearAllData();
  backend.settle();
  EXPECT_EQ(backend.rows("Player").size() + backend.rows("LevelData").size(), 0u);
  sync();
  EXPECT_EQ(onServer(), (Diamonds{50, 0}));
}

TEST_F(SyncTest, ResultsFromOutsideAreHeldToWhatTheGameHas) {
  join();
  // Level 280 is past the end, -1 is before the start and "2" is text, so these rows are dropped.
  // Level 279 is kept, with its score raised from -5 to 0 and its stars cut from 9 to 3.
  for (const char* fields : {R"({"levelNum":280})", R"({"levelNum":-1})", R"({"levelNum":"2"})",
                             R"({"levelNum":279,"scores":-5,"stars":9})"})
    backend.add("LevelData", Rows::joined(parseJson(fields),
                                          Value::object({{"playerId", Rows::pointer(state().playerId)}})));
  std::vector<LevelScoreData> known;
  cloud()->Event_SET_ScoreData.addListener(
      [&](Object*, const std::vector<LevelScoreData>& rows) { known = rows; });
  sync();
  EXPECT_THAT(known, ElementsAre(testing::FieldsAre(279, 0, 3, testing::_)));
}

TEST_F(SyncTest, AnswersOfTheWrongShapeCostNothing) {
  advertisingId = "ad";
  join();
  social->addFriend("ann", "Ann", 3);
  social->connect(driver);
  backend.setDiamonds(7, 9);
  const std::string player = state().playerId;
  for (const char* text :
       {"null", "7", "\"x\"", "[]", "{}", R"({"results":7})", R"({"results":[7,null,{"objectId":3}]})",
        R"({"objectId":[],"results":[{"objectId":"x","diamonds":"9","realDiamond":[],"maxDoneLevel":{},)"
        R"("extraB1":"2","playerId":7,"fbId":{},"name":3,"levelNum":1e99,"friendId":1}]})"}) {
    SCOPED_TRACE(text);
    driver.http().ownReply = [text](const HttpRequest&) { return HttpStandIn::json(text); };
    cloud()->setInvitedFriendsIdsTEST({"bob"});
    cloud()->getDiamondCount();
    cloud()->getAllFriends();
    cloud()->getCloudScoresByLevelNumWithinFriends(1, {"ann"});
    sync();
    EXPECT_EQ(state().playerId, player);
    EXPECT_EQ(state().purses, (Diamonds{7, 9}));
    // The last text offers extraB1 as the string "2", which must not count as two boosters.
    EXPECT_EQ(times("batch") + times("inviteReward"), 0);

    state().playerId.clear();
    sync();
    EXPECT_THAT(sent(), Not(Contains("POST Player"))) << "only a really empty answer creates a player";
    state().playerId = player;
  }
}

}  // namespace
