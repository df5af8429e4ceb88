/*
 * Plays at random for ROUNDS rounds of 300 actions each: touches, back presses, resizes,
 * deactivations and requests that other parts of the game make, while the network mostly stays
 * silent. The choices are drawn from one generator, so an added or removed draw changes everything
 * that follows it for a given SEED. After each round the test brings the game back to a comparable
 * state and counts the living objects; a round that ends with another number than the first one
 * fails.
 */
#include <cstdlib>
#include <random>

#include "app/Game.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "cloud/VornCloud.h"
#include "play/GameLocation.h"
#include "support/PlainScreen.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"

namespace {

// atoi makes 0 of text that is no number, so ROUNDS=x plays no round at all.
int fromOutside(const char* name, int otherwise) {
  const char* const value = std::getenv(name);
  return value ? std::atoi(value) : otherwise;
}

// Everything at the wrong moment; the same SEED does the same.
class UnrulyPlayerTest : public testing::Test, protected PlayedGame {
 protected:
  int upTo(int highest) { return std::uniform_int_distribution(0, highest)(random_); }

  // Of the network: slow, lost or broken.
  HttpStandIn::Reply answer() {
    static constexpr const char* texts[] = {"", "null", "[]", "{", R"({"params":7})", R"({"params":{}})"};
    // Nine in ten requests are left waiting; of the rest, half fail and half get one of the six
    // texts, with status 200 or 500.
    if (upTo(9)) return HttpStandIn::Later{};
    if (upTo(1)) return HttpFailure{"lost", {}};
    return HttpStandIn::json(texts[upTo(5)], upTo(1) ? 200 : 500);
  }

  void doSomething() {
    // One draw in three becomes a request of the game itself, but not before menuAnimLib is set;
    // until then it falls through to the player's actions.
    if (upTo(2) == 0 && game()->menuAnimLib) return askForSomething();
    switch (upTo(9)) {
      case 0:
        return driver.back();
      case 1:
        return driver.resize(200 + upTo(1500), 200 + upTo(1500));
      case 2:
        driver.deactivate();
        driver.wait(upTo(2));
        driver.advanceNow(upTo(1) * 6 * 60 * 1000);
        return driver.activate();
      default:
        return touch();
    }
  }

 private:
  void touch() {
    // Its Yes would end the game, rightly.
    if (screen() && screen()->isHaveDialog<ExitGameConfirmDialog>()) return driver.back();
    const int finger = upTo(2);
    // The finger may still be down from an earlier touch, since one touch in four does not lift it
    // at the end.
    driver.up(finger);
    driver.down(upTo(program().screenWidth()), upTo(program().screenHeight()), finger);
    if (upTo(3)) driver.up(finger);
  }

  // What other parts of the game ask for, once its art is there.
  void askForSomething() {
    switch (upTo(6)) {
      case 0:
        return void(game()->gameBlocker->createBlock(upTo(3), upTo(3) == 0));
      case 1:
        return VornCloud::instance()->Event_AddSomeBatch.dispatch(FreeBoosters{1, 0, 0, 1});
      case 2:
        return VornCloud::instance()->Event_FB_ConnReward.dispatch();
      case 3:
        return game()->changeScreen(make<LevelScreen>());
      case 4:  // as developers do
        return game()->changeScreen(make<PlainScreen>(ScreenNames::LEVEL_PACK), false);
      case 5:
        for (int times = upTo(2); times > 0; --times) Game::instance()->desApp();
        return;
      default:
        if (const auto level = GameLocation::instance(); level && !game()->gate)
          (upTo(1) ? level->pauseEvent : level->defeatEvent).dispatch();
    }
  }

  std::mt19937 random_{static_cast<unsigned>(fromOutside("SEED", 1))};
};

TEST_F(UnrulyPlayerTest, NeverGetsTheGameOffItsFeet) {
  driver.http().reply = [this](const HttpRequest&) { return answer(); };
  comeBack();
  start();
  long objects = 0;
  std::string classes;
  for (int round = fromOutside("ROUNDS", 3); round > 0; --round) {
    for (int i = 0; i < 300; ++i) {
      doSomething();
      driver.step(upTo(12));
      ASSERT_FALSE(driver.hasEnded());
    }
    // Fingers still down or a random window size would make the object counts of two rounds
    // incomparable.
    for (const int finger : {0, 1, 2}) driver.up(finger);
    driver.resize(640, 1136);
    arrive();
    do {
      Game::instance()->desApp();
      driver.step(3);
      arrive();
    } while (!screen()->dialogs().empty());  // gifts that were still waiting
    driver.step(120);                        // until everything is answered
    for (const UncaughtError& error : driver.errors()) ADD_FAILURE() << error.message;
    // The first round sets the measure, so it takes at least two rounds to compare anything; with
    // the default of 3, the second and third are checked against it.
    if (!objects) {
      objects = Driver::livingObjects();
      classes = Driver::livingByClass();
    }
    EXPECT_EQ(Driver::livingObjects(), objects) << classes << "then\n" << Driver::livingByClass();
  }
}

}  // namespace
