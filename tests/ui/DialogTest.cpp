/*
 * Tests the life of a dialog in frames: its drop, the row of appearing buttons, closing, early
 * removal and the reaction to account events. A DropInDialog counts its own events, such as
 * appeared, closed and buttonsEnded, and the tests compare these counts with the frames stepped.
 * Times in seconds are turned into frames at 60 a second.
 */
#include "DropInDialog.h"
#include "app/AppLayers.h"
#include "app/screens/GameBlocker.h"
#include "map/MainMenu.h"
#include "shop/rewards/BatchDialog.h"
#include "support/GameTest.h"
#include "ui/buttons/TextButton.h"
#include "ui/dialogs/FBSuccConnPopUpDialog.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {

class DialogTest : public GameTest {
 protected:
  // Frames until it is so; one more or less is the order inside a frame.
  int framesUntil(const std::function<bool()>& condition) {
    // The condition is asked before each step, so one that already holds gives 0. One that is not
    // met within the limit gives 300, which the callers' expected ranges exclude.
    int frames = 0;
    while (!condition() && frames < 300) driver.step(), ++frames;
    return frames;
  }
};

// The panel starts above the screen. After 0.375 s, 22 or 23 frames, it is 44 below its resting
// place, and 32 frames later it stands there, centred by its scaled height of 643.
TEST_F(DialogTest, DropsInOvershootsAndSettles) {
  const auto dialog = game.open(make<DropInDialog>());
  const auto panel = dialog->panel();
  const double rest = (Main::stageHeight - 643 * Dialog::IPHONE_SCALE) / 2;
  EXPECT_LE(panel->getBounds(dialog->content.get()).bottom(), 0);
  EXPECT_NEAR(framesUntil([&] { return dialog->appeared == 1; }), 0.375 * 60, 1);
  EXPECT_NEAR(panel->y(), rest + 44, 0.01);
  driver.step(32);
  EXPECT_NEAR(panel->y(), rest, 0.01);
  EXPECT_EQ(sounds(), std::vector<std::string>{"DialogAppearingS"});
}

// The first button is due 0.4 s after the drop and the others 0.1 s apart. Four tenths are 24
// frames, of which 22 are expected after the tap. That tap on a button still hidden must not close
// the dialog.
TEST_F(DialogTest, ShowsItsButtonsOneAfterAnother) {
  const auto dialog = game.open(make<DropInDialog>());
  framesUntil([&] { return dialog->appeared == 1; });
  for (const int tenths : {4, 1, 1}) {
    const auto next = std::ranges::find(dialog->buttons(), false, [](const auto& b) { return b->visible(); });
    ASSERT_NE(next, dialog->buttons().end());
    driver.tap(**next);  // nothing there yet
    EXPECT_EQ(dialog->closed, 0);
    EXPECT_NEAR(framesUntil([&] { return (*next)->visible(); }), tenths * 6 - 2, 1);
  }
  EXPECT_NEAR(framesUntil([&] { return dialog->buttonsEnded == 1; }), 6, 1);
}

struct RestartingDialog : DropInDialog {
  using DropInDialog::initButtonsShow;
};

// The drop takes about 22 frames and the row about 42 more, so frame 50 lies in the middle of the
// row. The end must be told once, not once for the broken row and again for the new one.
TEST_F(DialogTest, RevealsItsButtonsAnewInOneRow) {
  const auto dialog = game.open(make<RestartingDialog>());
  driver.step(50);
  dialog->initButtonsShow();
  driver.step(90);
  EXPECT_EQ(dialog->buttonsEnded, 1);
}

TEST_F(DialogTest, ClosesOnceAndIsGone) {
  // The test keeps a weak reference, so that it does not hold the dialog alive itself and
  // expired() proves that nobody else does.
  const WeakRef<DropInDialog> left = game.open(make<DropInDialog>());
  driver.step(100);
  int removed = 0;
  Dialog* told = nullptr;
  // Whoever listens after the screen still learns who has gone.
  left.lock()->removeEvent.addListener([&](const Ref<Dialog>& dialog) {
    ++removed;
    told = dialog.get();
  });
  // The bare address serves for comparison alone, since the dialog may be gone by then.
  const auto* gone = left.lock().get();
  const auto button = left.lock()->buttons()[1];
  driver.tap(*button);
  EXPECT_NEAR(framesUntil([&] { return removed > 0; }), 0.6 * 60 - 1, 1);
  EXPECT_EQ(told, gone);
  EXPECT_TRUE(game.screen()->dialogs().empty());
  driver.step(60);
  EXPECT_EQ(removed, 1);
  EXPECT_TRUE(left.expired());
  EXPECT_EQ(sounds(), (std::vector<std::string>{"DialogAppearingS", "ClickS", "DialogDisappearingS"}));
}

// Six frames are less than the drop takes, and a dialog removed that early must not play its sound
// afterwards.
TEST_F(DialogTest, DestroyedAtOnceItStaysSilent) {
  const auto dialog = game.open(make<DropInDialog>());
  driver.step(6);
  game.screen()->onRemoveDialog(dialog);
  driver.step(60);
  EXPECT_TRUE(sounds().empty());
}

// One life opens a second dialog over another and ends it by its own close, by removal from the
// screen or by clearing the game. Close may be refused early on, so what is still open is removed
// afterwards. Once it is gone, the row of buttons must not end any more.
TEST_F(DialogTest, MayGoAtAnyMomentOfItsAppearance) {
  enum class By { itsButton, theScreen, aNewScreen };
  const auto live = [&](int frames, By end) {
    game.open(make<NoInternetDialog>());
    const auto dialog = game.open(make<DropInDialog>());
    driver.step(frames);
    if (end == By::itsButton) {
      dialog->close();
      driver.step(40);
      EXPECT_EQ(dialog->isDisposed(), dialog->closed == 1);
    }
    if (end != By::aNewScreen)
      while (const auto open = game.screen()->lastDialog()) game.screen()->onRemoveDialog(open);
    game.clear();
    const int shown = dialog->buttonsEnded;
    driver.step(60);
    EXPECT_EQ(dialog->buttonsEnded, shown);
  };
  // One life runs before the count is taken, so objects that are made once and kept do not look
  // like a leak.
  live(100, By::aNewScreen);
  const long living = Driver::livingObjects();
  // This tries frames 1, 5 and so on up to 89, which spans the drop and the whole row of buttons.
  for (int frames = 1; frames < 90; frames += 4)
    for (const By end : {By::itsButton, By::theScreen, By::aNewScreen}) live(frames, end);
  EXPECT_EQ(Driver::livingObjects(), living) << Driver::livingByClass();
}

// The three moments lie in the drop, in the row of buttons and after both. The last tap, with no
// dialog left, shows that the button below did work.
TEST_F(DialogTest, NothingIsReachedThroughItsDim) {
  int taps = 0;
  const auto below = put(ButtonUtil::createForEditorButton("x", {20, 20}, [&taps] { ++taps; }));
  for (const int frames : {1, 30, 90}) {
    game.open(make<DropInDialog>());
    driver.step(frames);
    driver.tap(*below);
    EXPECT_EQ(taps, 0);
    game.screen()->onRemoveDialog(game.screen()->lastDialog());
  }
  driver.tap(*below);
  EXPECT_EQ(taps, 1);
}

struct ConnectingDialog : DropInDialog {
  using DropInDialog::facebookEventChanger;
};

// Each outcome starts from a new menu. All but FB_Failed replace the screen; the two successes
// also put something on the superDialog layer meanwhile and then open a dialog of their own on the
// new screen.
TEST_F(DialogTest, AConnectedAccountBringsTheMenuAnew) {
  for (const char* outcome : {"FB_Success_CONNECT", "FB_Success_REWARD", "FB_LOGOUT", "FB_Failed"}) {
    Application::instance()->changeScreen(make<MainMenu>(), false);
    driver.step(60);
    const auto before = game.screen();
    const auto isWaiting = [] { return Application::instance()->layers->superDialog->childCount() > 0; };
    Application::instance()->gameBlocker->createBlock();
    game.open(make<ConnectingDialog>())->facebookEventChanger(outcome);
    // outcome is a plain pointer, so the comparison needs a string_view to compare the text and
    // not the address.
    const bool isRewarded = outcome == std::string_view("FB_Success_REWARD");
    const bool succeeded = std::string_view(outcome).starts_with("FB_Success");
    EXPECT_EQ(isWaiting(), succeeded) << outcome;
    driver.step(300);
    EXPECT_EQ(isWaiting(), isRewarded);  // the reward lies on that layer too
    EXPECT_EQ(game.screen() == before, outcome == std::string_view("FB_Failed"));
    EXPECT_EQ(game.screen()->isHaveDialog<FBSuccConnPopUpDialog>(),
              outcome == std::string_view("FB_Success_CONNECT"));
    EXPECT_EQ(game.screen()->isHaveDialog<BatchDialog>(), isRewarded);
  }
}

}  // namespace
