/*
 * Covers the dialog shown before a level: which kind opens, how boosters are chosen and handed
 * over, and the lesson that teaches choosing one. Tests set the saved level number first, because
 * the dialog is built from it, and then open the dialog alone or through the map. A choice travels
 * from the tapped slots into lastSelBoosters when PLAY is pressed, and closing must leave that
 * list empty. The lesson runs in two steps, the slot and then PLAY, and blocks other input
 * meanwhile.
 */
#include "FlowTest.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "hud/tutorial/TipManager.h"
#include "shop/packs/CheaterDialog.h"

namespace {

class PreLevelTest : public FlowTest {
 protected:
  // Returns 0 when no lesson is running or no tip is up, so callers can compare one number.
  static int tip() {
    const auto tips = game()->tipManager;
    return tips && tips->isTip ? tips->ableSpecial() : 0;
  }
  // Walks through the lesson once from an open dialog into the level. The lesson adds one pop bomb
  // to the stock and the start uses it, so the stock ends where it began.
  void takeTheLesson(const std::string& picture) {
    const int stock = saved()->popBombCount;
    hand.await<PreLevelBoostersDialog>();
    Pictures::take(driver, picture + "-1");
    EXPECT_EQ(tip(), TipData::START_BOOSTER);
    EXPECT_EQ(saved()->popBombCount, stock + 1);
    // While the lesson points at the slot, PLAY, CLOSE and the other slot must not react. The
    // cross bomb count of 0 in the level confirms this later.
    for (const char* covered : {PLAY, CLOSE}) hand.press(covered);
    tapSlot(cross);
    tapSlot(popBomb);
    driver.step(60);
    Pictures::take(driver, picture + "-2");
    EXPECT_EQ(tip(), TipData::PLAY_BUTTON);
    // A second tap would normally take the choice back. In this step it must not, and the level
    // still starts with one pop bomb.
    tapSlot(popBomb);
    start();
    EXPECT_EQ(tip(), 0);
    EXPECT_EQ(level()->_statisticData.bomb_popBomb, 1);
    EXPECT_EQ(level()->_statisticData.bomb_crossBomb, 0);
    EXPECT_EQ(saved()->popBombCount, stock);
  }
};

TEST_F(PreLevelTest, TheLevelDecidesWhichKindOpens) {
  // The kind follows the single level and not a threshold: 5 brings boosters while 10 is plain
  // again. 281 is past the last level and yields no dialog.
  const std::pair<int, const char*> cases[] = {{4, "plain"}, {5, "boosters"}, {10, "plain"}, {281, "none"}};
  for (const auto& [number, kind] : cases) {
    saved()->levelNum = number;
    const auto dialog = PreLevelBaseDialog::forCurrentLevel();
    EXPECT_STREQ(!dialog                                             ? "none"
                 : std::dynamic_pointer_cast<PreLevelDialog>(dialog) ? "plain"
                                                                     : "boosters",
                 kind);
    if (!dialog) continue;
    EXPECT_EQ(saved()->editingLevelData.num, number);
    // The dialog was never put on a screen, so nothing else would close it.
    dialog->destroy();
  }
}

TEST_F(PreLevelTest, OnlyTheFirstPressActsAndNoneBeforeAllButtonsStand) {
  saved()->levelNum = 3;
  saved()->starCount(3, 3);
  const auto dialog = board.RunningGame::open(PreLevelBaseDialog::forCurrentLevel());
  // Both events write into one string, which shows order and repetition at once. Three presses in
  // a row must leave exactly one "cancel ".
  std::string heard;
  dialog->playEvent.addListener([&] { heard += "play "; });
  dialog->cancelEvent.addListener([&] { heard += "cancel "; });
  // After 55 frames the dialog is still opening, and a press on PLAY at that time must be lost,
  // not remembered.
  driver.step(55);
  hand.press(PLAY);
  EXPECT_EQ(heard, "");
  hand.await<PreLevelDialog>();
  EXPECT_THAT(hand.art(), testing::IsSupersetOf({"Level 3", "ui_markiz_anim_star3"}));
  for (const char* button : {CLOSE, CLOSE, PLAY}) hand.press(button);
  hand.awaitNone();
  EXPECT_EQ(heard, "cancel ");
  EXPECT_FALSE(game()->gate);
}

TEST_F(PreLevelTest, ChosenBoostersGoToTheLevelInTheOrderOfTheSlots) {
  saved()->colorBombCount = 0;
  openPreLevel(7);
  EXPECT_FALSE(game()->currencyCount) << "only on the level screen";
  // The second tap on arrow takes it back, and colorKiller has no stock, so it opens the purchase
  // instead. Once that is left without buying, cross and popBomb remain, handed over by slot and
  // not in the order of the taps.
  for (const Slot slot : {cross, arrow, popBomb, arrow, colorKiller}) tapSlot(slot);
  hand.await<BuyPreLevelBoosterDialog>();
  hand.press("Play3BtnStatic");
  hand.await<PreLevelBoostersDialog>();
  Pictures::take(driver, "chosen");
  hand.press(PLAY);
  EXPECT_THAT(saved()->lastSelBoosters, ElementsAre(SelectedBooster{40, 1}, SelectedBooster{43, 1}));
  EXPECT_EQ(diamonds(), 50);
}

TEST_F(PreLevelTest, NothingChosenInAClosedDialogReachesALaterLevel) {
  // Seeds a choice left from earlier, so the test shows that closing clears this as well as the
  // new tap.
  saved()->lastSelBoosters = {{44, 1}};
  openPreLevel(7);
  tapSlot(popBomb);
  hand.press(CLOSE);
  hand.awaitNone();
  EXPECT_THAT(saved()->lastSelBoosters, IsEmpty());
}

TEST_F(PreLevelTest, AFingerThatWasOnCloseDoesNotTakeTheDialogFromUnderItsLesson) {
  saved()->levelNum = 6;
  const auto dialog = board.RunningGame::open(PreLevelBaseDialog::forCurrentLevel());
  ASSERT_TRUE(driver.until([] { return DialogHand::button(CLOSE) != nullptr; }));
  const auto close = DialogHand::button(CLOSE);
  // Lifts and presses again in every frame at the button's current place, since it may still be
  // moving. The loop therefore ends with the finger down on CLOSE just as the lesson appears.
  for (; !game()->tipManager; driver.step()) {
    const Rect area = close->getBounds(nullptr);
    driver.up();
    driver.down(area.left + area.width / 2, area.top + area.height / 2);
  }
  driver.step(60);
  // Releasing now completes a press that began before the lesson. Neither this nor the fresh tap
  // may close the dialog.
  driver.up();
  driver.tap(*close);
  driver.step(120);
  EXPECT_EQ(board.screen()->lastDialog(), dialog);
}

TEST_F(PreLevelTest, TheLessonEndsWithItsDialog) {
  saved()->levelNum = 6;
  const auto dialog = board.RunningGame::open(PreLevelBaseDialog::forCurrentLevel());
  ASSERT_TRUE(driver.until([] { return game()->tipManager != nullptr; }));
  driver.step(60);
  // Removes the dialog directly, without a button, so the lesson has to notice the end by itself.
  dialog->removeEvent.dispatch();
  driver.step(60);
  EXPECT_FALSE(game()->tipManager);
  EXPECT_THAT(overlays(), IsEmpty());
}

TEST_F(PreLevelTest, TheLessonLeadsThroughTheFirstSlotToPlay) {
  saved()->setMaxDoneLevel(5);
  saved()->levelNum = 6;
  board.changeTo(make<LevelPackCloud>(true));
  ASSERT_TRUE(driver.until([] { return DialogHand::open<PreLevelBoostersDialog>() != nullptr; }));
  takeTheLesson("lesson-on-map");

  // Giving up and retrying opens the dialog over the level screen, where the same lesson must run
  // again with another gift.
  board.pause();
  hand.await<PauseDialog>();
  hand.press(RETRY);
  hand.await<DefeatDialog>();
  hand.press(RETRY);
  takeTheLesson("lesson-on-level");
}

TEST_F(PreLevelTest, ALockedAccountChoosesNothingButMayPlay) {
  backend.settle();
  saved()->setIsCheater(true);
  openPreLevel(7);
  // The tap must lead to the notice instead of a choice; PLAY afterwards works and passes an empty
  // list.
  tapSlot(popBomb);
  hand.await<CheaterDialog>();
  hand.press(CLOSE);
  hand.await<PreLevelBoostersDialog>();
  hand.press(PLAY);
  EXPECT_TRUE(game()->gate);
  EXPECT_THAT(saved()->lastSelBoosters, IsEmpty());
}

}  // namespace
