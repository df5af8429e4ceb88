// The whole game on several phones, over the real HTTP client: against the backend inside the program and,
// under tools/backend/run, against the real one. Both must behave alike.
#include <filesystem>
#include <thread>

#include "CloudTest.h"
#include "cloud/backend/LocalBackend.h"
#include "cloud/social/FacebookConManager.h"
#include "platform/data/Numbers.h"
#include "platform/device/CurlHttp.h"
#include "support/PlayedGame.h"

namespace {

namespace fs = std::filesystem;

// The real network, but for profile pictures; it knows when all answers have come.
struct Network : Http {
  // The count rises before the call is sent, in case the answer comes at once, and falls before
  // the callback runs, so that a request made inside the callback is counted by itself. Pictures
  // are left out of both the list and the count.
  Ref<HttpHandle> send(const HttpRequest& request, Callback onSuccess, Callback onFailure) override {
    if (request.address.find("/parse/") == std::string::npos)
      return pictures.send(request, onSuccess, onFailure);
    requests.push_back(request);
    ++open;
    return real.send(
        request, [this, onSuccess](const HttpAnswer& answer) { --open, onSuccess(answer); },
        [this, onFailure](const HttpFailure& failure) { --open, onFailure(failure); });
  }
  void poll() override { pictures.poll(), real.poll(); }

  HttpStandIn pictures;
  CurlHttp real;
  std::vector<HttpRequest> requests;
  int open = 0;
};

// getenv gives null for a variable that isn't set, and a string can't be built from null; such a
// variable reads as empty.
std::string environment(const char* name) { return std::getenv(name) ? std::getenv(name) : ""; }

// Plays through one or more phones in turn. A test calls use() to pick up a phone, acts, lets
// everything settle and compares the progress or the backend's rows. An empty address means the
// backend inside the program, and the same tests run unchanged against either one.
class Scenario : public testing::TestWithParam<std::string>, protected PlayedGame {
 protected:
  // The picture replies are kept because use() puts a new network in place of the driver's, and
  // each new one needs them again.
  void SetUp() override { ScriptedSocial::servePictures(driver), pictures_ = driver.http().reply; }
  void TearDown() override { EXPECT_THAT(driver.errors(), IsEmpty()); }

  // The real backend serves all tests: each has names of its own.
  static std::string unique(const std::string& name) {
    // The source line of the running test is added to the name. Within one test a name therefore
    // stays the same, which is what lets two phones log in to one account or a wiped phone be
    // recognised.
    return name + std::to_string(testing::UnitTest::GetInstance()->current_test_info()->line());
  }
  // Starts the game on that phone. Only the records of the backend inside the program are common to all.
  void use(const std::string& name, bool isReinstalled = false) {
    // The order matters: the files of the phone in use are shelved first, then those of the wanted
    // phone are deleted if it is reinstalled, and only then moved in. So reinstalling the phone in
    // use also starts from an empty folder.
    beforeStart = [=, this] {
      const fs::path saved = storage().folder(), shelf = saved.parent_path() / "phones";
      move(saved, shelf / ("of " + phone_));
      if (isReinstalled) fs::remove_all(shelf / ("of " + name));
      move(shelf / ("of " + name), saved);
      phone_ = name;
      auto fresh = std::make_unique<Network>();
      // Ownership goes to the game with setHttp; this pointer is only for looking, and each use()
      // renews it. The list of requests thus begins anew with every start.
      network = fresh.get();
      network->pictures.reply = pictures_;
      setHttp(std::move(fresh));
      replaceSettings("socialGraphHost = pictures.test\ncloudAddress = " + address +
                      "\ncloudAppId = " + environment("BACKEND_APP_ID"));
      // The advertising id depends only on the phone's name, so it survives a reinstall that wipes
      // the files. It is what a wiped phone still has in common with its former self.
      phone().advertising = make<KnownAdvertisingId>(unique(name));
      phone().social = social = make<ScriptedSocial>();
    };
    playAgain();
    settle();
  }
  void settle() {
    // Six steps in a row without an open request count as settled. One quiet step would not do, as
    // the game may send its next request a few steps after an answer. The sleep gives the real
    // network time to answer.
    for (int quiet = 0; quiet < 6; driver.step()) {
      quiet = network->open > 0 ? 0 : quiet + 1;
      if (network->open > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  void win(int level, int score, int stars) {
    // Levels count from 1, the lists from 0. The highest level is only ever raised, so playing
    // level 1 again after level 120 leaves it at 120.
    data()->scores[level - 1] = score;
    data()->stars[level - 1] = stars;
    data()->setMaxDoneLevel(std::max(level, data()->maxDoneLevel()));
    cloud()->logVictory({.levelNum = level, .maxDoneLevel = data()->maxDoneLevel(), .loses = 2});
    settle();
  }
  void spend(int price) {
    // The purses are read and settled first, because another phone may have changed them since
    // this one last looked.
    cloud()->getDiamondCount();
    settle();
    EXPECT_EQ(cloud()->buySomethingByDiamonds(price, "continue:preDefeatDialog", 1), "ok");
    settle();
  }
  std::string statusOf(const std::function<void(FacebookConManager&)>& action) {
    // All statuses are strung together, so an unexpected second one would show in the comparison.
    // The listener writes into this local string and must be removed before the method returns.
    std::string statuses;
    const Callback note = [&](Object*, const std::string& status) { statuses += status; };
    game()->facebookMan->EVENT_UPDATE.addListener(note);
    action(*game()->facebookMan);
    settle();
    game()->facebookMan->EVENT_UPDATE.removeListener(note);
    return statuses;
  }
  std::string login(const std::string& name) {
    social->userId = unique(name);
    social->firstName = name;
    return statusOf([](auto& manager) { manager.tryFBConnect("Settings"); });
  }
  std::string logout() {
    return statusOf([](auto& manager) { manager.onConfirmLogOut(); });
  }
  // With the rights of the backend's operator; a failure gives its status.
  Value ask(HttpRequest request) {
    // The address given is relative and gets its root here. The callbacks write into the local
    // result, so settle() has to come before the return. A failure that carries no status gives 0.
    request.ownServer = address.empty() ? &LocalBackend::answer : nullptr;
    request.address = (address.empty() ? LocalBackend::ROOT : address) + request.address;
    request.headers = {{"X-Parse-Application-Id", environment("BACKEND_APP_ID")},
                       {"X-Parse-Master-Key", environment("BACKEND_MASTER_KEY")}};
    Value result;
    network->send(
        request, [&](const HttpAnswer& answer) { result = parseJson(answer.text()); },
        [&](const HttpFailure& failure) { result = failure.status.value_or(0); });
    settle();
    return result;
  }
  std::vector<Value> rows(const std::string& className, const std::string& player) {
    // A player's own row is found by its id, rows of other classes by their pointer to the player.
    // The limit is spelled out because the backend would otherwise return 100 rows at most, and
    // one test expects 120.
    const Value where = className == "Player" ? Value::object({{"objectId", player}})
                                              : Value::object({{"playerId", Rows::pointer(player)}});
    const Value answer =
        ask({.address = "classes/" + className, .query = {{"where", writeJson(where)}, {"limit", "1000"}}});
    return answer["results"].items();
  }
  // Highest level, stars, score, diamonds.
  static std::vector<int> progress() {
    return {data()->maxDoneLevel(), data()->getTotalStarCount(), data()->getTotalScore(),
            cloud()->diamonds()};
  }
  static Ref<VornCloud> cloud() { return VornCloud::instance(); }
  static Ref<AppData> data() { return game()->data; }
  static std::string player() { return cloud()->state().playerId; }

  std::string address = GetParam() == "real" ? environment("BACKEND_ADDRESS") : "";
  Network* network = nullptr;
  Ref<ScriptedSocial> social;

 private:
  static void move(const fs::path& from, const fs::path& to) {
    fs::create_directories(from);
    fs::create_directories(to);
    // The listing is copied before the first rename, since changing a folder while walking through
    // it may skip or repeat files. The backend's own records stay where they are, so that all
    // phones meet the same backend.
    for (const fs::path& file : std::vector<fs::path>(fs::directory_iterator(from), {}))
      if (file.stem() != "Quenzel_backend") fs::rename(file, to / file.filename());
  }

  std::string phone_;
  decltype(HttpStandIn::reply) pictures_;
};

TEST_P(Scenario, AReinstalledGameFindsItsPlayer) {
  use("phone");
  const std::string first = player();
  EXPECT_THAT(progress(), ElementsAre(0, 0, 0, 50));
  // These levels are set without logging a victory; the 120 rows below show that they are sent
  // along with the two that are.
  for (int level = 1; level < 120; ++level) data()->scores[level - 1] = 10, data()->stars[level - 1] = 1;
  win(120, 10, 1);
  win(1, 1010, 3);
  cloud()->addRealDiamondsToUser(100);
  spend(60);
  EXPECT_EQ(rows("LevelData", first).size(), 120u);

  use("phone", true);
  EXPECT_EQ(player(), first);
  // The stars are 119 levels with 1 and level 1 with 3, so 122; the score is 119 times 10 plus
  // 1010, so 2200; the diamonds are 50 + 100 - 60 = 90.
  EXPECT_THAT(progress(), ElementsAre(120, 122, 2200, 90));
  EXPECT_EQ(rows("Device", first).size(), 1u);
  EXPECT_EQ(rows("Player", first).at(0)["sessionsCount"].toInt(), 1);

  data()->clear();
  cloud()->clearProgress();
  settle();
  use("phone", true);
  // The spend of 60 took the 50 free diamonds and 10 bought ones. The reset keeps the remaining 90
  // bought ones and gives 50 free ones anew.
  EXPECT_THAT(progress(), ElementsAre(0, 0, 0, 140));
}

TEST_P(Scenario, TwoPhonesShareAnAccountUntilOneLogsOut) {
  use("phone");
  win(1, 100, 1);
  cloud()->addRealDiamondsToUser(30);
  EXPECT_EQ(login("Robin"), "FB_Success_REWARD");
  cloud()->fixReward();
  settle();
  const std::string account = player();

  use("tablet");
  const std::string passing = player();
  win(2, 200, 2);
  cloud()->addRealDiamondsToUser(12);
  EXPECT_EQ(login("Robin"), "FB_Success_CONNECT");
  // Levels of both phones are joined: 1 + 2 stars and 100 + 200 points. The bought diamonds add
  // up, 30 + 12, but the 50 every player starts with count once, so 92 and not 142.
  EXPECT_THAT(progress(), ElementsAre(2, 3, 300, 92));
  EXPECT_EQ(rows("Player", passing).size() + rows("LevelData", passing).size(), 0u);
  spend(9);
  cloud()->addDiamondsToUser(18);
  settle();

  use("phone");
  EXPECT_THAT(progress(), ElementsAre(2, 3, 300, 101));
  spend(70);
  cloud()->addDiamondsToUser(5);
  settle();

  use("tablet");
  // The tablet left 59 free and 42 bought diamonds. The phone's 70 took all 59 and 11 of the
  // bought ones, leaving 31, and then 5 were earned.
  EXPECT_EQ(cloud()->state().purses, (Diamonds{5, 31}));
  data()->popBombCount = 9;
  // The account's row is compared as a whole, so that logging out can't write the emptied progress
  // into it. The bombs, by contrast, stay on the phone.
  const std::string before = writeJson(rows("Player", account).at(0));
  EXPECT_EQ(logout(), "FB_LOGOUT");
  EXPECT_THAT(progress(), ElementsAre(0, 0, 0, 50));
  EXPECT_EQ(data()->popBombCount, 9);
  EXPECT_THAT(rows("LevelData", player()), IsEmpty());
  EXPECT_EQ(writeJson(rows("Player", account).at(0)), before);

  EXPECT_EQ(login("Robin"), "FB_Success_CONNECT");
  EXPECT_THAT(progress(), ElementsAre(2, 3, 300, 36));
}

TEST_P(Scenario, AReinstalledGameFindsWhoPlayedLast) {
  use("tablet");
  login("Robin");
  const std::string robin = player();
  use("phone");
  login("Robin");
  win(3, 100, 1);
  logout();
  win(10, 500, 2);
  cloud()->addRealDiamondsToUser(150);
  settle();
  use("phone", true);
  // After the logout the phone belongs to a new player without an account. Its 50 + 150 diamonds
  // and level 10 are found again, and nothing of Robin's level 3 is mixed in.
  EXPECT_THAT(progress(), ElementsAre(10, 2, 500, 200));

  login("Ann");
  const std::string ann = player();
  use("phone", true);
  EXPECT_EQ(player(), ann);
  login("Robin");
  use("phone", true);
  EXPECT_EQ(player(), robin);
  use("tablet", true);
  EXPECT_EQ(player(), robin);

  // Both values are tried, so that neither a fixed default nor a flag drawn for the other account
  // can pass for Robin's.
  for (const bool isCheap : {false, true}) {
    cloud()->setIsCheapIAP(isCheap);
    settle();
    use("tablet", true);
    seedRandom(1);  // the same would be drawn both times
    login(isCheap ? "Cleo" : "Dora");
    EXPECT_NE(player(), robin);
    EXPECT_EQ(rows("Player", robin).at(0).flag("isCheapIAP"), isCheap);
    // The next round sets the flag on whoever is logged in, so Robin has to be back by then.
    login("Robin");
  }
}

TEST_P(Scenario, FriendsAreRankedAndInvited) {
  for (const auto& [name, score] : {std::pair{"Ann", 500}, {"Stranger", 999}, {"Bob", 900}}) {
    use(name);
    win(5, score, 2);
    login(name);
  }
  use("phone");
  // The list also holds Robin himself, who must not become his own friend: two remain. The
  // stranger's 999 would lead the ranking if it weren't limited to friends.
  social->friendIds = {unique("Ann"), unique("Bob"), unique("Robin")};
  login("Robin");
  ASSERT_EQ(cloud()->friendsData.size(), 2u);
  EXPECT_EQ(cloud()->friendsData[0]->maxDoneLevel, 5);
  // Here the level is an index from 0, so 4 stands for the level 5 that everybody has won.
  cloud()->getCloudScoresByLevelNumWithinFriends(4, cloud()->friendIds());
  social->recipients = {unique("Ann"), unique("Cy")};
  game()->facebookMan->inviteFacebookFriends("Leaderboard");
  settle();
  using testing::FieldsAre;
  EXPECT_THAT(cloud()->getPreLoadedScoreDataByLevel(4),
              ElementsAre(FieldsAre(unique("Bob"), "Bob", 900, 2), FieldsAre(unique("Ann"), "Ann", 500, 2)));
  // Ann is a friend already, so only Cy is remembered as invited, though a row is written for each
  // of the two.
  EXPECT_THAT(cloud()->state().invitedFriendsIds, ElementsAre(unique("Cy")));
  EXPECT_EQ(rows("Invites", player()).size(), 2u);

  use("Ann");  // a friendship counts for both
  cloud()->getAllFriends();
  settle();
  EXPECT_THAT(cloud()->friendIds(), ElementsAre(unique("Robin")));
}

TEST_P(Scenario, APlayerWhoIsUnknownToTheBackendKeepsEverything) {
  // The first part runs against the backend inside the program whatever the parameter says. The
  // player is then deleted there, so that his saved id is unknown to whichever backend the next
  // start meets.
  const std::string later = std::exchange(address, "");
  use("phone");
  win(1, 100, 1);
  win(2, 200, 3);
  cloud()->addRealDiamondsToUser(30);
  spend(9);
  const std::string old = player();
  ask({.method = HttpRequest::Method::remove, .address = "classes/Player/" + old});

  address = later;
  use("phone");
  EXPECT_NE(player(), old);
  use("phone", true);
  // The reinstall wipes the phone, so these values can only come from the backend: everything was
  // handed to the new player, with 50 + 30 - 9 = 71 diamonds.
  EXPECT_THAT(progress(), ElementsAre(2, 4, 300, 71));
}

TEST_P(Scenario, ALostCloudRecordNeverLowersProgress) {
  use("phone");
  // Progress is written into the game's data without a logged victory, so the next start has to
  // reconcile a phone that is ahead of the cloud.
  data()->scores[11] = 500;
  data()->setMaxDoneLevel(12);  // the cloud knows level 0
  use("phone");
  EXPECT_THAT(progress(), ElementsAre(12, 0, 500, 50));
}

TEST_P(Scenario, MissingRowsAreNotFound) {
  use("phone");
  using Method = HttpRequest::Method;
  EXPECT_EQ(ask({.method = Method::remove, .address = "classes/Device/none"}).toInt(), 404);
  EXPECT_EQ(
      ask({.method = Method::put, .address = "classes/Player/none", .body = HttpRequest::Text{"{}"}}).toInt(),
      404);
  EXPECT_EQ(writeJson(ask({.address = "config"})["params"]), "{}");
}

TEST_P(Scenario, EveryLogRowArrivesWithItsFields) {
  use("phone");
  win(1, 100, 1);
  spend(9);
  login("Robin");
  cloud()->logFailure({.levelNum = 2, .fuuu = 0.25});
  cloud()->logEvent(parseJson(R"({"name":"onTipSkipped","screen":"init","levelNum":1,"doneMoveCount":0})"));
  cloud()->logFreeBooster(
      parseJson(R"({"levelNum":1,"product":"diamond","count":3,"maxDoneLevel":1,"type":"SmDaBo"})"));
  cloud()->logIAP(
      parseJson(R"({"levelNum":null,"product":"p","location":"","isCheap":false,"maxDoneLevel":1})"));
  cloud()->saveErrorDATA(
      {.version = 102, .message = "m", .id = -1, .name = "n", .stacktrace = "s", .description = "d"});
  cloud()->clearProgress();
  settle();
  EXPECT_EQ(pick(rows("Player", player()).at(0), {"IAPs", "resetProgress"}),
            R"({"IAPs":1,"resetProgress":1})");

  const std::pair<std::string, std::size_t> logs[] = {
      {"Victories", 25}, {"Failures", 25}, {"Events", 7},  {"Errors", 7},       {"BoostersPurchased", 8},
      {"FreeBonus", 9},  {"IAPs", 9},      {"FbUsers", 4}, {"ResetProgress", 3}};
  for (const auto& [name, fields] : logs) {
    SCOPED_TRACE(name);
    // Finds the first request of that kind since the phone was picked up. The check below has to
    // stop the test, since the result is dereferenced next.
    const auto request = std::ranges::find(network->requests, "POST " + name, kindOf);
    ASSERT_NE(request, network->requests.end());
    const Value sent = bodyOf(*request);
    EXPECT_EQ(sent.size(), fields);
    const auto arrived = rows(name, player());
    ASSERT_EQ(arrived.size(), address.empty() ? 0u : 1u) << "only the real one keeps them";
    for (const Value& row : arrived)
      for (const auto& [key, value] : sent.fields())
        EXPECT_TRUE(key == "playerId" || writeJson(row[key]) == writeJson(value)) << key;
  }
}

// One run covers one backend: the real one if the environment names its address, otherwise the one
// inside the program. The parameter also becomes part of the test's name.
INSTANTIATE_TEST_SUITE_P(On, Scenario,
                         testing::Values(environment("BACKEND_ADDRESS").empty() ? "local" : "real"),
                         [](const auto& backend) { return backend.param; });

}  // namespace
