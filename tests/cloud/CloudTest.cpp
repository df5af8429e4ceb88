/*
 * Starts the client for the cloud tests and turns what it does into short names that they can
 * compare. launch() ends any earlier client, sets up the phone's services, creates the new client
 * and then listens to its signals. Requests are read back from the driver's log as kinds such as
 * "PUT Player". Both logs are emptied by reading them, so a test sees what came since its last
 * look.
 */
#include "CloudTest.h"

#include "platform/data/Record.h"

std::string kindOf(const HttpRequest& request) {
  // Indexed by the value of the request's method, so the order here has to match that enum.
  constexpr std::array METHODS = {"GET ", "POST ", "PUT ", "DELETE "};
  std::string path = request.address.substr(request.address.find("/parse/") + 7);
  // "classes/Player/abc" gives "Player": the next slash is at 14, and 14 - 8 = 6 letters. Without
  // a further slash the rest is taken; other paths, such as "batch", stay whole.
  if (path.starts_with("classes/")) path = path.substr(8, path.find('/', 8) - 8);
  return METHODS[static_cast<int>(request.method)] + path;
}

Value bodyOf(const HttpRequest& request) {
  // Throws if the body is not text.
  return parseJson(std::get<HttpRequest::Text>(request.body).content);
}

std::string pick(const Value& row, const Texts& keys) {
  Value picked = Value::object();
  for (const auto& key : keys)
    if (row.has(key)) picked.set(key, row[key]);
  return writeJson(picked);
}

void CloudTest::SetUp() {
  changeSetting("socialGraphHost", "pictures.test");
  ScriptedSocial::servePictures(driver);
}

void CloudTest::TearDown() {
  if (VornCloud::exists()) VornCloud::destroyInst();
  EXPECT_THAT(driver.errors(), IsEmpty());
}

void CloudTest::launch() {
  // The client is a single instance, so the old one has to go before init().
  if (VornCloud::exists()) VornCloud::destroyInst();
  // Set before init(), so that the new client finds this test's services from its start.
  phone().social = social;
  phone().analytics = analytics;
  if (!advertisingId.empty()) phone().advertising = make<KnownAdvertisingId>(advertisingId);
  VornCloud::init({.gameName = "Quenzel",
                   .gameVersion = 102,
                   .parseURL = backendAddress,
                   .parsePathURL = "/parse/",
                   .parseSecretKey = "k",
                   .start_diamond_count = 50,
                   .Invite_bonus_cnt = 18,
                   .devicePlatform = "Android"});
  VornCloud& client = *cloud();
  const std::pair<const char*, EventSender&> signals[] = {
      {"batch", client.Event_AddSomeBatch},
      {"wantsScores", client.Event_GET_ScoreData},
      {"scores", client.Event_SET_ScoreData},
      {"stars", client.Event_update_stars},
      {"level", client.Event_update_maxDoneLvl},
      {"diamonds", client.Event_DiamondsSynced},
      {"diamondsError", client.Event_DiamondsSyncERROR},
      {"cheater", client.Event_CHEATER},
      {"noAds", client.Event_DisableAds},
      {"price", client.Event_CheapIAPUpdate},
      {"drawPrice", client.Event_CheapIAPGenerate},
      {"loggedIn", client.Event_FB_ConnectSucc},
      {"loginFailed", client.Event_FB_ConnectFailed},
      {"rewardDue", client.Event_NewRewardStatus},
      {"rewardPaid", client.Event_NewConnectStatus},
      {"noStatus", client.Event_FB_NoStatus},
      {"loggedOut", client.Event_FB_LogOut},
      {"logoutFailed", client.Event_FB_LogOutFailed},
      {"inviteReward", client.Event_FB_InviteRevard},
      {"friends", client.Event_FB_FriendsPicturesLoaded},
      {"ranking", client.Event_FriendsLevelsScoresLoaded}};
  for (const auto& signal : signals)
    signal.second.addListener([this, name = signal.first] { heard_.push_back(name); });
}

void CloudTest::sync(bool isSession) {
  cloud()->startSync(isSession);
  backend.settle();
}

void CloudTest::join() {
  launch();
  sync();
  sync();
  sent();
  heard();
}

void CloudTest::forgetCache() {
  Record::open("Quenzel_cloud")->clear();
  // Written out at once, so that a restart cannot bring the old record back.
  Record::open("Quenzel_cloud")->flush();
}

void CloudTest::fail(const std::string& kind, TestBackend::Mode how) {
  // Copies the arguments, as requests come long after this call. Every kind begins with a method,
  // so "" matches none.
  backend.modeOf = [=](const HttpRequest& request) {
    return kindOf(request) == kind ? how : TestBackend::answers;
  };
}

Texts CloudTest::sent() {
  Texts kinds;
  // Takes the whole log, so requests to other addresses are dropped with it.
  for (const HttpRequest& request : std::exchange(driver.http().requests, {}))
    if (request.address.find("/parse/") != std::string::npos) kinds.push_back(kindOf(request));
  return kinds;
}

Diamonds CloudTest::onServer() {
  const Value row = TestBackend::player();
  return {row["diamonds"].toInt(), row["realDiamond"].toInt()};
}
