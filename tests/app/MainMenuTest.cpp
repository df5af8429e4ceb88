/*
 * Plays the main menu with real taps and checks which dialogs and screen changes follow. The tests
 * begin with a returning player, and most build further menus with changeTo, because the update
 * offer and the save warning are decided when a screen appears. The state they depend on, such as
 * version numbers or a failed write, must therefore be set before the change.
 */
#include "app/screens/ScreenNames.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "shop/settings/SettingsDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "support/DialogHand.h"
#include "support/FailingFileSystem.h"
#include "ui/dialogs/CantSavePopup.h"

namespace {

class MainMenuTest : public testing::Test, protected PlayedGame {
 protected:
  enum Button { playButton, settingsButton };
  // The two lie on top of the scene.
  void tap(Button button) {
    // The buttons are counted from the end: with ten children, playButton (0) is child 8 and
    // settingsButton (1) child 9.
    const auto scene = screen()->content;
    driver.tap(*scene->childAt(scene->childCount() - 2 + button));
  }
};

TEST_F(MainMenuTest, SettingsHoldTheButtonsBackUntilTheyClose) {
  comeBack();
  play();
  tap(settingsButton);
  ASSERT_TRUE(screen()->isHaveDialog<SettingsDialog>());
  screen()->lastDialog()->content->setVisible(false);  // even if it did not cover them
  tap(playButton);
  tap(settingsButton);
  EXPECT_FALSE(game()->gate);
  EXPECT_EQ(screen()->dialogs().size(), 1u);
  screen()->lastDialog()->removeEvent.dispatch();

  tap(playButton);
  // The second tap meets a change already begun and must not disturb it.
  tap(playButton);
  EXPECT_TRUE(game()->gate);
  driver.until([] { return !screen(); });
  arrive();
  EXPECT_EQ(screenName(), ScreenNames::LEVEL_PACK);
  EXPECT_THAT(driver.errors(), testing::IsEmpty());
}

// It is seen before the gate is quite open, and the gate refuses changes.
TEST_F(MainMenuTest, PlayWaitsForTheGate) {
  comeBack();
  start();
  ASSERT_TRUE(driver.until([] { return screen() != nullptr; }));
  while (game()->gate) tap(playButton);
  tap(playButton);
  EXPECT_TRUE(game()->gate);
}

TEST_F(MainMenuTest, ANewerVersionIsOfferedUnlessThePlayerSkippedIt) {
  comeBack();
  play();
  // A newest version of 0 offers nothing. With 103 announced, having skipped 103 keeps the offer
  // away, but a forced update is offered all the same.
  const struct {
    int newest, skipped;
    bool forced, offered;
  } cases[] = {{0, 0, false, false}, {103, 0, false, true}, {103, 103, false, false}, {103, 103, true, true}};
  for (const auto& c : cases) {
    Main::newVersionNum = c.newest;
    Main::isUpdateForced = c.forced;
    game()->data->setLastUpdateVersionSkipped(c.skipped);
    changeTo(make<MainMenu>());
    EXPECT_EQ(screen()->isHaveDialog<UpdateGameDialog>(), c.offered) << c.newest << ' ' << c.skipped;
  }
}

TEST_F(MainMenuTest, AFailedSaveIsToldOnceHereOrOnTheMap) {
  static bool isFull;  // the disk is asked until the program has ended
  comeBack(3);
  DialogHand hand(driver);
  for (const bool isOnMap : {false, true}) {
    // The second round starts with room on the disk again, so its first screen must show no
    // warning left over from the round before.
    isFull = false;
    isOnMap ? playAgain() : play();
    EXPECT_THAT(screen()->dialogs(), testing::IsEmpty());
    // The disk is put in place while it still has room; the flag turns afterwards, so the failure
    // comes with the write below.
    storage().open(storage().folder(), std::make_unique<FullDisk>(isFull));
    isFull = true;
    ++game()->data->adsCount;
    game()->data->write();

    changeTo(isOnMap ? Ref<Screen>(make<LevelPackCloud>()) : make<MainMenu>());
    EXPECT_THAT(artIn(hand.await<CantSavePopup>()->content), testing::Contains("Warning!"));
    hand.press("OK");
    hand.awaitNone();
    // The failure was told on the screen before, so this further menu must stay quiet.
    changeTo(make<MainMenu>());
    EXPECT_THAT(screen()->dialogs(), testing::IsEmpty());
  }
}

}  // namespace
