/*
 * Checks the waiting cover and the notice of a lost connection, which both lie in the superDialog
 * layer, and the restart that follows when the connection stays away. Time passes through driver
 * steps, so the limits are tested by stepping to just before and just after them. A restart is
 * recognised by the game's data being another object than the one kept at the start.
 */
#include "app/AppLayers.h"
#include "app/Game.h"
#include "app/screens/GameBlocker.h"
#include "app/screens/NoInternetBlocker.h"
#include "app/screens/ScreenNames.h"
#include "support/PlainScreen.h"

namespace {

class OverlaysTest : public testing::Test, protected PlayedGame {
 protected:
  void SetUp() override {
    comeBack();
    play();
    run = game()->data;
  }
  // Sixty steps make a second, and a broken step is cut off: 6.9 seconds are 414 steps.
  void seconds(double count) { driver.step(static_cast<int>(count * 60)); }
  static bool isCovered() { return Controller::appLayers()->superDialog->childCount() > 0; }
  bool isRestarted() const { return game()->data != run; }
  Ref<AppData> run;
};

TEST_F(OverlaysTest, WaitingEndsByItself) {
  const auto wait = game()->gameBlocker;
  wait->createBlock();
  seconds(5);
  wait->createBlock();
  // Measured from the first call this would be 11.9 seconds, from the second 6.9. The cover goes
  // between 6.9 and 7.1 seconds after the latest call.
  seconds(6.9);
  EXPECT_TRUE(isCovered()) << "counted from the last call";
  seconds(0.2);
  EXPECT_FALSE(isCovered());
  wait->createBlock();
  wait->destroyBlock(true, true);
  wait->destroyBlock();
  EXPECT_FALSE(isCovered());
  seconds(1);
  EXPECT_FALSE(isRestarted()) << "the connection was never lost";
}

TEST_F(OverlaysTest, ALostConnectionStartsTheGameAgainAlsoWhenAnAnswerComesLate) {
  game()->gameBlocker->createBlock(15, true);
  seconds(15.1);
  EXPECT_TRUE(game()->noInternet->isCreated());
  EXPECT_TRUE(isCovered());
  seconds(5);
  // The late answer lifts the cover but does not stop the countdown to the restart.
  game()->gameBlocker->destroyBlock(true);
  EXPECT_FALSE(isCovered());
  // About 5 + 14.7 = 19.7 seconds have passed since the notice came; the next 0.4 carry it over
  // twenty.
  seconds(14.7);
  EXPECT_FALSE(isRestarted());
  seconds(0.4);
  EXPECT_TRUE(isRestarted());
  EXPECT_FALSE(game()->noInternet->isCreated());
  arrive();
}

// Whatever was under way belongs to the old run.
TEST_F(OverlaysTest, ARestartInTheMiddleOfAChangeLeavesNoGate) {
  game()->noInternet->createBlock();
  seconds(19);
  // The change begins at 19 seconds and the restart falls due at about 20, while the gate is still
  // in use.
  game()->changeScreen(make<Screen>("testMenu"));
  seconds(1.2);
  EXPECT_TRUE(isRestarted());
  EXPECT_EQ(program().root()->childCount(), 6);
  arrive();
  EXPECT_EQ(screenName(), "mainMenu");
  driver.back();
  EXPECT_EQ(screen()->dialogs().size(), 1u) << "the key counts once";
  EXPECT_THAT(driver.errors(), testing::IsEmpty());
}

TEST_F(OverlaysTest, ARestartAlsoEndsTheScreenThatWasStillComing) {
  const auto next = make<PlainScreen>(ScreenNames::LEVEL_PACK);
  game()->changeScreen(next);
  // With no screen set, the old one has gone and the next has not taken its place; the restart is
  // put into this gap.
  ASSERT_TRUE(driver.until([] { return !screen(); }));
  next->addDialog(make<OkInformationDialog>("", ""));  // as gifts do
  Game::instance()->desApp();
  driver.step(2);
  EXPECT_TRUE(next->isGone);
  EXPECT_EQ(next->closed.size(), 1u);
  EXPECT_THAT(driver.errors(), testing::IsEmpty());
}

}  // namespace
