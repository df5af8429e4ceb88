// Everything at the wrong moment; the same SEED does the same.
#include <random>

#include "app/Game.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "platform/data/Numbers.h"
#include "play/GameLocation.h"
#include "shop/Shopper.h"
#include "support/FromOutside.h"
#include "support/Pictures.h"
#include "support/PlainScreen.h"
#include "support/TestBackend.h"
#include "support/WayOn.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"

namespace {

constexpr int FINGERS = 3;
constexpr int SITTING = 5;  // minutes of one player

class UnrulyPlayer : public PlayedGame {
 public:
  explicit UnrulyPlayer(unsigned seed) : random_(seed) {
    seedRandom(seed);
    driver.http().reply = [this](const HttpRequest&) { return answer(); };
  }
  int upTo(int highest) { return std::uniform_int_distribution(0, highest)(random_); }

  // What a player or their device can do.
  void misbehave() {
    switch (upTo(39)) {
      case 0:
        return driver.back();
      case 1:
        return driver.resize(240 + upTo(1500), 240 + upTo(1500));
      case 2:
        driver.deactivate();
        driver.wait(upTo(2));
        driver.advanceNow(std::array{0, 6, 25 * 60}[upTo(2)] * Shopper::MINUTE);
        return driver.activate();
      case 3:
        backend_.mode = upTo(1) ? TestBackend::answers : TestBackend::Mode(upTo(TestBackend::losesAnswer));
        return;
      default:
        return touch();
    }
  }
  // No finger stays down, and no request waits for ever.
  void letGo() {
    for (int finger = 0; finger < FINGERS; ++finger) driver.up(finger);
    if (backend_.mode == TestBackend::silent) backend_.mode = TestBackend::offline;
  }

  // What other parts of the game ask for at any time, once its art is there.
  void surprise() {
    switch (upTo(3)) {
      case 0:
        return void(game()->gameBlocker->createBlock(upTo(3), upTo(3) == 0));
      case 1:
        return VornCloud::instance()->Event_AddSomeBatch.dispatch(FreeBoosters{1, 0, 0, 1});
      case 2:
        return VornCloud::instance()->Event_FB_ConnReward.dispatch();
      default:
        for (int times = upTo(2); times > 0; --times) Game::instance()->desApp();
    }
  }
  // What only a developer could.
  void meddle() {
    if (upTo(1)) return game()->changeScreen(make<LevelScreen>());
    if (upTo(1)) return game()->changeScreen(make<PlainScreen>(ScreenNames::LEVEL_PACK), false);
    if (const auto level = GameLocation::instance(); level && !game()->gate)
      (upTo(1) ? level->pauseEvent : level->defeatEvent).dispatch();
  }
  void mendConnection() { backend_.mode = TestBackend::answers; }

 private:
  // Of the network: slow, lost or broken.
  HttpStandIn::Reply answer() {
    static constexpr const char* texts[] = {"", "null", "[]", "{", R"({"params":7})", R"({"params":{}})"};
    if (upTo(9)) return HttpStandIn::Later{};
    if (upTo(1)) return HttpFailure{"lost", {}};
    return HttpStandIn::json(texts[upTo(5)], upTo(1) ? 200 : 500);
  }

  // Anywhere, or on one of the buttons in view.
  Point somewhere() {
    const Rect window{0, 0, 1.0 * program().screenWidth(), 1.0 * program().screenHeight()};
    std::vector<Point> places;
    if (upTo(1)) {
      const auto dialog = upTo(2) ? Traveller::topDialog() : nullptr;
      for (const auto& button : all<TouchButton>(dialog ? *dialog->content : program().stage())) {
        const Rect area = button->getBounds(nullptr);
        const Point middle{area.left + area.width / 2, area.top + area.height / 2};
        if (window.contains(middle)) places.push_back(middle);
      }
    }
    if (places.empty()) return {1.0 * upTo(int(window.width)), 1.0 * upTo(int(window.height))};
    return places[upTo(int(places.size()) - 1)];
  }

  void touch() {
    // Its Yes would end the game, rightly.
    if (screen() && screen()->isHaveDialog<ExitGameConfirmDialog>()) return driver.back();
    const int finger = upTo(2) ? 0 : upTo(FINGERS - 1);
    const Point place = somewhere();
    driver.up(finger);
    driver.down(place.x, place.y, finger);
    if (upTo(3) == 0) {
      driver.move(place.x + upTo(300) - 150, place.y + upTo(300) - 150, finger);
      driver.step();
    }
    if (upTo(5)) driver.up(finger);
  }

  std::mt19937 random_;
  TestBackend backend_{driver};
};

// Spells of nonsense, after each of which a sensible player must get on. Throws when something is wrong.
void sit(unsigned seed, bool hasServices, std::map<std::string, int>& visits) {
  UnrulyPlayer player(seed);
  Driver& driver = player.driver;
  std::optional<AllServices> services;
  if (hasServices) {
    services.emplace(player);
    const auto social = ScriptedSocial::install(player);
    social->nextLogin = ScriptedSocial::Login(player.upTo(2));
    social->recipients = {"ann"};
    for (const char* name : {"ann", "bob"}) social->addFriend(name, name, player.upTo(30), {{5, 900}});
  }
  // New, among the lessons, or anywhere.
  if (player.upTo(5)) player.comeBack(player.upTo(player.upTo(1) ? 18 : AppData::LEVEL_COUNT));
  player.start();

  int frames = 0;
  program().onFrame.connect([&frames] { ++frames; });
  Traveller traveller(driver, seed);
  const auto check = [&](bool isWell, const std::string& fault) {
    if (isWell && driver.errors().empty()) return;
    Pictures::take(driver, "unruly-" + std::to_string(seed));
    throw Error((isWell ? driver.errors()[0].message : fault) + " in " + Traveller::situation());
  };
  while (frames < SITTING * 60 * 60) {
    // Or it would hardly ever run out of moves.
    if (const auto level = GameLocation::instance();
        level && SimulatedPlayer::isItsTurn() && player.upTo(3) == 0)
      level->addMoves(1 - level->movesLeft());
    const int haste = 1 + player.upTo(30);
    for (const int end = frames + player.upTo(20 * 60); frames < end;) {
      if (player.upTo(haste) == 0) {
        ++visits[Traveller::place()];
        player.misbehave();
      }
      if (player.game()->menuAnimLib && player.upTo(4000) == 0) player.surprise();
      if (player.game()->menuAnimLib && hasServices && player.upTo(4000) == 0)
        Shopper::offer(player.upTo(2), player.upTo(1));
      traveller.step();
      // A finger of the sensible one may come down on Yes as the question appears.
      if (driver.hasEnded()) return check(Traveller::place() == "ExitGameConfirmDialog", "The game ends");
      check(true, "");
    }
    player.letGo();
    WayOn wayOn;
    for (const int steps = 1 + player.upTo(3); wayOn.steps() < steps; wayOn.look()) {
      traveller.step();
      check(!wayOn.isBlocked(), "No way to go on");
    }
  }
}

class UnrulyPlayerTest : public testing::TestWithParam<bool> {};

// For MINUTES of the game's time. A sitting that fails is played alone with its SEED and MINUTES=5.
TEST_P(UnrulyPlayerTest, AlwaysHasAWayToGoOn) {
  std::map<std::string, int> visits;
  for (int sitting = 0; sitting < fromOutside("MINUTES", 2 * SITTING) / SITTING; ++sitting) {
    const int seed = fromOutside("SEED", 1) + sitting;
    EXPECT_NO_THROW(sit(seed, GetParam(), visits)) << "SEED=" << seed;
  }
  for (const auto& [place, count] : visits) std::cout << count << " mischiefs in " << place << '\n';
}

INSTANTIATE_TEST_SUITE_P(, UnrulyPlayerTest, testing::Bool(),
                         [](const auto& info) { return info.param ? "WithServices" : "WithoutServices"; });

TEST(UnrulyGameTest, LeavesNothingBehindWhenItStartsAgain) {
  UnrulyPlayer player(fromOutside("SEED", 1));
  Driver& driver = player.driver;
  player.comeBack();
  player.start();
  long objects = 0;
  std::string classes;
  for (int round = fromOutside("ROUNDS", 3); round > 0; --round) {
    for (int i = 0; i < 300; ++i) {
      if (player.upTo(2) || !player.game()->menuAnimLib)
        player.misbehave();
      else if (player.upTo(1))
        player.surprise();
      else
        player.meddle();
      driver.step(player.upTo(12));
      ASSERT_FALSE(driver.hasEnded());
    }
    player.letGo();
    player.mendConnection();
    driver.resize(640, 1136);
    player.arrive();
    do {
      Game::instance()->desApp();
      driver.step(3);
      player.arrive();
    } while (!player.screen()->dialogs().empty());  // gifts that were still waiting
    driver.step(120);                               // until everything is answered
    for (const UncaughtError& error : driver.errors()) ADD_FAILURE() << error.message;
    if (!objects) {
      objects = Driver::livingObjects();
      classes = Driver::livingByClass();
    }
    EXPECT_EQ(Driver::livingObjects(), objects) << classes << "then\n" << Driver::livingByClass();
  }
}

}  // namespace
