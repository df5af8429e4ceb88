/*
 * Plays the cloud client against a scripted social network and a test backend, and looks at what
 * it makes of the player's friends: friendships, levels, scores, invites and wall posts. SetUp()
 * has the player join; connect() and refresh() then start the client's work and let the backend
 * settle, because answers come later than the call. Afterwards a test reads the client's lists,
 * the events heard or the rows stored.
 */
#include "CloudTest.h"
#include "cloud/backend/LocalTables.h"

namespace {

class FriendsTest : public CloudTest {
 protected:
  void SetUp() override {
    CloudTest::SetUp();
    join();
  }
  void connect() {
    social->connect(driver);
    backend.settle();
  }
  void refresh() {
    cloud()->getAllFriends();
    backend.settle();
  }
  // Writes to the tables past the client, as a change from elsewhere. The first matching row is
  // taken, and at(0) throws when there is none.
  static void change(const std::string& className, const Value& where, const Value& fields) {
    LocalTables().update(className, Rows::id(TestBackend::rows(className, where).at(0)), fields);
  }
};

TEST_F(FriendsTest, OnlyMissingFriendshipsAreSaved) {
  for (int i = 0; i < 10; ++i) social->addFriend("f" + std::to_string(i), "", 1);
  // A friendship counts whoever wrote it: f0 to f3 have theirs, while the row of f4 and f5 is not
  // the player's. So 10 - 4 = 6 are missing and join the 5 rows in one batch.
  for (const auto& [writer, other] :
       {std::pair{"me", "f0"}, {"me", "f1"}, {"f2", "me"}, {"f3", "me"}, {"f4", "f5"}})
    backend.add("Friendship", Value::object({{"playerFbId", writer}, {"friendId", other}}));
  connect();
  EXPECT_EQ(std::ranges::count(sent(), "POST batch"), 1);
  EXPECT_EQ(backend.rows("Friendship").size(), 5u + 6);
  EXPECT_EQ(cloud()->friendsData.size(), 10u);
}

TEST_F(FriendsTest, AFriendWithoutAPictureIsLeftOutAndNobodyComesTwice) {
  for (const char* id : {"ann", "faceless", "bob"}) social->addFriend(id, id, 999);
  connect();
  // Two requests overlap here, and both answers fill the same emptied list.
  cloud()->friendsData.clear();
  cloud()->getAllFriends();
  refresh();
  EXPECT_THAT(cloud()->friendIds(), ElementsAre("ann", "bob"));
  EXPECT_EQ(cloud()->friendsData[0]->maxDoneLevel, 280);
  heard();
  backend.mode = TestBackend::offline;
  refresh();
  EXPECT_THAT(heard(), ElementsAre("friends"));
}

TEST_F(FriendsTest, AFriendWhoPassesThePlayerIsNotedOnce) {
  cloud()->logVictory({.maxDoneLevel = 15});
  social->addFriend("ann", "Ann", 12);
  social->addFriend("bob", "Bob", 30);
  connect();
  refresh();
  // Ann goes from 12 to 16 and so passes the player's 15. Bob, with 30, was ahead from the start
  // and is not noted.
  change("Player", Value::object({{"fbId", "ann"}}), Value::object({{"maxDoneLevel", 16}}));
  refresh();
  refresh();
  EXPECT_THAT(cloud()->getFiendsBeatenYou(), ElementsAre("ann"));
  EXPECT_EQ(cloud()->getFriendDataByFriendFBID("ann")->maxDoneLevel, 16);
}

TEST_F(FriendsTest, CachedScoresOnlyRise) {
  social->addFriend("ann", "Ann", 12, {{5, 900}, {6, 1}});
  // The backend's score falls to 700 in the second round, but the 900 already shown stays; 1500
  // replaces it.
  for (const auto& [score, shown] : {std::pair{900, 900}, {700, 900}, {1500, 1500}}) {
    change("LevelData", Value::object({{"levelNum", 4}}), Value::object({{"scores", score}}));
    cloud()->getCloudScoresByLevelNumWithinFriends(4, {"ann"});
    backend.settle();
    EXPECT_THAT(cloud()->getPreLoadedScoreDataByLevel(4),
                ElementsAre(testing::FieldsAre("ann", "Ann", shown, 1)));
  }
  backend.mode = TestBackend::refuses;
  cloud()->getCloudScoresByLevelNumWithinFriends(4, {"ann"});
  backend.settle();
  EXPECT_EQ(times("ranking"), 4);
}

TEST_F(FriendsTest, AnInvitedFriendWhoJoinsIsRewardedOnce) {
  social->addFriend("ann", "Ann", 12);
  connect();
  social->recipients = {"bob", "ann", "bob", "cy"};
  cloud()->inviteFB_Friends("Leaderboard", "Come", "Quenzel 3", 0);
  backend.settle();
  // Four recipients, one of them named twice and one already a friend, leave two ids to wait for
  // but three rows.
  EXPECT_THAT(state().invitedFriendsIds, ElementsAre("bob", "cy"));
  ASSERT_EQ(backend.rows("Invites").size(), 3u);
  EXPECT_EQ(pick(backend.rows("Invites")[0], {"fbId", "location", "levelNum"}),
            R"({"fbId":"bob","location":"Leaderboard"})");

  social->addFriend("bob", "Bob", 1);
  InviteReward reward;
  cloud()->Event_FB_InviteRevard.addListener([&](Object*, const InviteReward& given) { reward = given; });
  // Both syncs run while these lookups get no answer; the reward still has to come once.
  backend.modeOf = [](const HttpRequest& request) {
    return request.query.size() == 2 && kindOf(request) == "GET Player" ? TestBackend::silent
                                                                        : TestBackend::answers;
  };
  sync();
  sync();
  fail("");
  backend.settle();
  EXPECT_EQ(times("inviteReward"), 1);
  EXPECT_EQ(reward.count, 18);
  EXPECT_THAT(state().invitedFriendsIds, ElementsAre("cy"));

  cloud()->logInvitedUsers({Rows::id(reward.players.at(0))});
  backend.settle();
  EXPECT_EQ(pick(backend.player(), {"invitesSent", "invitesAccepted"}),
            R"({"invitesSent":1,"invitesAccepted":1})");
  EXPECT_EQ(backend.rows("Player", Value::object({{"wasInvited", true}})).size(), 1u);
}

TEST_F(FriendsTest, APostIsCountedOnceItIsMade) {
  // Keeps the callback instead of calling it, so the test can look at the time between sharing and
  // success.
  struct Sharing : ScriptedSocial {
    void share(const std::string& title, const std::string& text, const std::string& link,
               const std::string& picture, Callback onPosted) override {
      post = {title, text, link, picture};
      finish = onPosted;
    }
    Texts post;
    Callback finish;
  };
  const auto network = make<Sharing>();
  social = network;
  launch();
  state().maxDoneLevel = 12;
  state().facebookUserId = "me";
  cloud()->postFB_Wall("title", "text", "link", "picture");
  EXPECT_THAT(network->post, ElementsAre("title", "text", "link", "picture"));
  EXPECT_EQ(analytics->count("postedToFacebook"), 0);
  network->finish();
  EXPECT_EQ(writeJson(analytics->parameters["postedToFacebook"]), R"({"maxDoneLevel":12,"id":"me"})");
}

}  // namespace
