/*
 * Plays one long session at phone size, from the splash over the main menu through a question, an
 * absence and a lost connection to a restart, and takes a numbered picture at each stage. As the
 * restart leads back to the main menu, the round can be repeated as often as wanted. The test
 * compares living objects and texture memory after the first round with those after the last.
 */
#include "app/AppLayers.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/Gate.h"
#include "app/screens/ScreenNames.h"
#include "platform/display/Renderer.h"
#include "support/FromOutside.h"
#include "support/Pictures.h"
#include "support/PlayedGame.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"

namespace {

// With PICTURES=folder every scene is written there.
class SessionTest : public testing::Test, protected PlayedGame {
 protected:
  SessionTest() : PlayedGame(1080, 1920) {}

  // From the first picture to the main menu.
  void begin() {
    comeBack();
    start();
    driver.step();
    scene("splash");
    ASSERT_TRUE(driver.until([] { return game()->gate != nullptr; }));
    driver.step(120);
    scene("gate");
    arrive();
    ASSERT_EQ(screenName(), ScreenNames::MAIN_MENU);
    scene("menu");
  }

  // All that may happen there, and at last a restart that leads back to it.
  void goOn() {
    driver.back();
    driver.step(60);
    scene("question");
    answerNo();
    scene("no");

    driver.deactivate();
    driver.wait(1);
    // Six minutes away, longer than the five after which a return asks for the configuration
    // again.
    driver.advanceNow(6 * 60 * 1000);
    driver.activate();
    driver.step(60);
    scene("returned");

    // The wait lasts one second: 30 steps show it half way, and 90 more are well past its end.
    game()->gameBlocker->createBlock(1, true);
    driver.step(30);
    scene("waiting");
    driver.step(90);
    scene("no connection");
    // The limit is 21 seconds in steps, one more than the twenty the notice waits before the
    // restart.
    ASSERT_TRUE(driver.until([] { return !screen(); }, 20 * 60 + 60));
    driver.step(2);
    scene("restart");
    arrive();
    ASSERT_EQ(screenName(), ScreenNames::MAIN_MENU);
    scene("menu again");
  }

 private:
  void answerNo() {
    const auto question = screen()->getDialog<ExitGameConfirmDialog>();
    ASSERT_TRUE(question);
    // The bounds are taken in stage coordinates, as the tap needs them. The button has no name
    // here, so it is found by its share of the panel: with left 100 and width 500 the tap lands at
    // x = 460.
    const Rect panel = question->content->childAt(1)->getBounds(&program().stage());
    driver.tap(panel.left + panel.width * 0.72, panel.top + panel.height * 0.75);
    ASSERT_TRUE(driver.until([] { return screen()->dialogs().empty(); }, 120));
  }

  void scene(const std::string& name) { Pictures::take(driver, std::to_string(++scenes_) + " " + name); }
  int scenes_ = 0;
};

TEST_F(SessionTest, HoursOfItLeaveNothingBehind) {
  const int rounds = fromOutside("ROUNDS", 2);
  begin();
  goOn();
  // One full round comes before the counting, since first use may create things that are meant to
  // stay. A picture is drawn before both counts, so that they are taken in the same state.
  driver.picture();
  const long objects = Driver::livingObjects(), textures = driver.counters().textureBytes;
  const std::string classes = Driver::livingByClass();
  for (int i = 1; i < rounds; ++i) goOn();
  driver.picture();
  EXPECT_EQ(driver.counters().textureBytes, textures);
  EXPECT_EQ(Driver::livingObjects(), objects) << classes << "then\n" << Driver::livingByClass();
  EXPECT_THAT(driver.errors(), testing::IsEmpty());
}

}  // namespace
