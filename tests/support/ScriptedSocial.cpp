/*
 * Plays the social network for a game whose backend runs inside the program. install() plugs it
 * into the phone, now and before each later start, and puts drawn portraits in front of the
 * network's other replies. Requests from the game are answered through queueTurn(), after the call
 * has returned. A friend needs both an id in friendIds and rows in the backend, and addFriend()
 * makes the two together.
 */
#include "support/ScriptedSocial.h"

#include "cloud/VornCloud.h"
#include "cloud/backend/Rows.h"
#include "platform/data/Settings.h"
#include "platform/device/Phone.h"
#include "support/PlayedGame.h"
#include "support/TestBackend.h"

namespace {

// A pale head on a ground whose colour follows from the address.
HttpAnswer portrait(const std::string& address) {
  constexpr int SIZE = 48;
  // The same address gives the same colour within one run of the program.
  const std::size_t ground = std::hash<std::string>()(address);
  Picture picture{SIZE, SIZE, {}};
  for (int y = 0; y < SIZE; ++y)
    for (int x = 0; x < SIZE; ++x) {
      // Two circles: a head of radius 11 around (24, 20), and shoulders of radius 20 whose centre
      // lies below the picture. The pixel (24, 10) is 10 from the first centre and so pale; (24,
      // 8) is 12 away and shows the ground.
      const std::size_t colour =
          std::hypot(x - 24, y - 20) < 11 || std::hypot(x - 24, y - 52) < 20 ? 0xFFE0C0 : ground;
      // Red, green, blue: 0xFFE0C0 gives 255, 224, 192. Higher bits of the hash fall away.
      for (const int shift : {16, 8, 0}) picture.pixels.push_back(colour >> shift & 255);
      picture.pixels.push_back(255);
    }
  // Each portrait overwrites the last one, which is fine as the bytes are read back at once.
  const std::string path = storage().folder() + "/portrait.png";
  storage().files().makeFolder(storage().folder());
  writePng(picture, path);
  HttpAnswer answer{200, {}};
  storage().files().read(path, answer.bytes);
  return answer;
}

}  // namespace

Ref<ScriptedSocial> ScriptedSocial::install(PlayedGame& game) {
  const auto social = make<ScriptedSocial>();
  const auto plugIn = [social] {
    phone().social = social;
    changeSetting("socialGraphHost", "pictures.test");
  };
  plugIn();
  // The earlier hook goes first, because it may replace all settings, and the host set by plugIn()
  // would be lost.
  game.beforeStart = [before = game.beforeStart, plugIn] {
    if (before) before();
    plugIn();
  };
  servePictures(game.driver);
  return social;
}

void ScriptedSocial::servePictures(Driver& driver) {
  // The reply that was there is captured before it is replaced. It gets whatever is no portrait,
  // "faceless" included.
  driver.http().reply = [other = driver.http().reply](const HttpRequest& request) -> HttpStandIn::Reply {
    if (request.address.starts_with("https://pictures.test/") &&
        request.address.find("faceless") == std::string::npos)
      return portrait(request.address);
    return other ? other(request) : HttpFailure{"No connection", {}};
  };
}

void ScriptedSocial::addFriend(const std::string& id, const std::string& name, int maxDoneLevel,
                               const std::map<int, int>& scores) {
  friendIds.push_back(id);
  const std::string player = TestBackend::add(
      "Player",
      Value::object({{"fbId", id}, {"fbActive", true}, {"name", name}, {"maxDoneLevel", maxDoneLevel}}));
  // Levels count from 0 in the rows: {5, 900} is stored as levelNum 4 with 900 points.
  for (const auto& [level, score] : scores)
    TestBackend::add(
        "LevelData",
        Value::object(
            {{"playerId", Rows::pointer(player)}, {"levelNum", level - 1}, {"scores", score}, {"stars", 1}}));
}

void ScriptedSocial::connect(Driver& driver) {
  const auto cloud = VornCloud::instance();
  // Friends without a picture are not waited for: with "ann", "bob" and "faceless", two loaded
  // friends are enough.
  const std::size_t withPictures = friendIds.size() - std::ranges::count(friendIds, "faceless");
  cloud->connectFB("test");
  EXPECT_TRUE(
      driver.until([&] { return cloud->wasFBLoaded() && cloud->friendsData.size() >= withPictures; }, 300));
}

void ScriptedSocial::login(const std::string&) {
  ++logins;
  // nextLogin is read in the later turn, so it can still be changed after the call. With staysOpen
  // nothing is emitted until finishLogin().
  program().queueTurn([self = shared(this)] {
    if (self->nextLogin == Login::succeeds) self->finishLogin();
    if (self->nextLogin == Login::isCancelled) self->onCancelled.emit();
    if (self->nextLogin == Login::fails) self->onFailed.emit();
  });
}

void ScriptedSocial::finishLogin() {
  // Set before the signal, so that its listeners already find isLoggedIn() true.
  hasLogin = true;
  onLoggedIn.emit();
}

void ScriptedSocial::profile(const std::vector<std::string>&, Callback onAnswer, Callback onFailure) {
  const Value answer = Value::object({{"id", userId}, {"first_name", firstName}});
  // Unlike in login(), success or failure is settled at the time of the call.
  program().queueTurn([=, fails = failsProfile] { fails ? onFailure() : onAnswer(answer); });
}

void ScriptedSocial::friends(Callback onAnswer) {
  program().queueTurn([onAnswer, ids = friendIds] { onAnswer(ids); });
}

void ScriptedSocial::gameRequest(const std::string& message, const std::string& title, Callback onSent) {
  invitations.push_back(title + ": " + message);
  program().queueTurn([onSent, ids = recipients] { onSent(ids); });
}
