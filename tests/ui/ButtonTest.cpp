/*
 * Tests the touch buttons with a simulated finger: when they fire, what they hand to their
 * callback, how their look follows the press and how they go. Apart from the first test, which
 * starts its own game for each width, the tests put a button on the fixture's screen, touch it
 * through the driver and let frames pass. Callbacks mostly count into a local, and since those
 * counts run on through a test, the order of its steps matters.
 */
#include "animation/StaticMovie.h"
#include "framework/ImageUtil.h"
#include "platform/display/TextField.h"
#include "support/GameTest.h"
#include "ui/buttons/AnimTouchButton.h"
#include "ui/buttons/BonusButton.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/DisplObjTouchButton.h"
#include "ui/buttons/LanguageSelectButton.h"
#include "ui/buttons/MediaButton.h"
#include "ui/buttons/TextMeshButton.h"
#include "ui/buttons/TextShapeButton.h"
#include "ui/buttons/TwoDisplaysButton.h"

namespace {

constexpr auto noPlace = std::nullopt;

Ref<StaticMovie> art(const char* symbol) {
  // The symbol comes from the running application's library, so a game has to be up before this is
  // called.
  return ImageUtil::createStaticMovie(symbol, Application::instance()->menuAnimLib, noPlace, true);
}

// The limit grows with the width: 50 pixels at 768 and 100 at 1536. A way of exactly the limit
// does not fire and one pixel less does. The longer way comes first because taps is not reset: it
// has to be 0 after that one and 1 after the other.
TEST(ReleaseTest, OnlyTheWayOfTheFingerDecides) {
  for (const int width : {768, 1536}) {  // scale factors 2 and 4
    RunningGame game(width, width * 4 / 3);
    int taps = 0;
    const auto button = ButtonUtil::createButton("blackBack", "", noPlace, [&taps] { ++taps; });
    // The button fills the stage, so the finger cannot leave it and the length of the way alone is
    // tested.
    button->setWidth(Main::stageWidth);
    button->setHeight(Main::stageHeight);
    game.screen()->content->addChild(button);
    const double limit = width / 1536.0 * 100;
    for (const double distance : {limit, limit - 1}) {
      game.driver.down(200, 200);
      game.driver.move(200, 200 + distance);
      game.driver.step();
      game.driver.up();
      EXPECT_EQ(taps, distance < limit) << width;
    }
  }
}

class ButtonTest : public GameTest {};

// The finger goes down 2 pixels inside the right edge and comes up 30 outside it, a way of 32,
// which is short enough to count as a tap.
TEST_F(ButtonTest, FiresOffItsOwnGroundToo) {
  int taps = 0;
  const auto button = put(ButtonUtil::createForEditorButton("+", {200, 200}, [&taps] { ++taps; }));
  const Rect area = button->getBounds(&program().stage());
  driver.down(area.right() - 2, area.top + 5);
  driver.move(area.right() + 30, area.top + 5);
  driver.step();
  driver.up();
  EXPECT_EQ(taps, 1);
}

// The button is stepped by hand, so the number of steps is exact. 66 held steps give 10 calls and
// the release adds one; another 66 after it add none, which shows that the repeating has ended.
TEST_F(ButtonTest, RepeatsFasterAndFasterWhileItIsHeld) {
  int calls = 0;
  const auto button = put(ButtonUtil::createForEditorButton("+", {200, 200}, [&calls] { ++calls; }));
  const auto hold = [&](int steps) {
    for (int i = 0; i < steps; ++i) button->step();
  };
  down(*button);
  hold(66);
  EXPECT_EQ(calls, 10);
  driver.up();
  EXPECT_EQ(calls, 11);
  hold(66);
  EXPECT_EQ(calls, 11);
}

// The type of the callback's parameter decides what arrives: the button itself, a number, or the
// value stored in toSendObject. The last row takes two numbers, which a tap does not provide, so
// its callback must stay uncalled and got stays empty.
TEST_F(ButtonTest, HandsOverWhatItsKindStandsFor) {
  std::string got;
  const auto back = [] { return art("PreLevelBtnBg"); };
  const Callback asButton = [&got](const Ref<TouchButton>& button) { got = button ? "button" : "nothing"; };
  const Callback asNumber = [&got](int number) { got = std::to_string(number); };
  const Callback asValue = [&got](const Value& value) { got = *value.toText(); };
  const auto carrying = ButtonUtil::createTextMeshButton(back(), "", noPlace, asValue);
  carrying->toSendObject = "parcel";
  const std::pair<Ref<Node>, const char*> buttons[] = {
      {ButtonUtil::createButtonTwoSide("btn_g_e1", "play_icon", noPlace, asButton), "button"},
      {ButtonUtil::createDisplObjButton(back(), "", noPlace, asNumber, nullptr, true, 7), "7"},
      {ButtonUtil::createLanguageBtn(Language::ger_lang, noPlace, asNumber), "2"},
      {carrying, "parcel"},
      {ButtonUtil::createTextMeshButton(back(), "", noPlace, asButton), "button"},
      {ButtonUtil::createButtonTwoSide("btn_g_e1", "", noPlace, [&got](int, int) { got = "two"; }), ""},
  };
  for (const auto& [button, expected] : buttons) {
    got.clear();
    put(button);
    driver.tap(*button);
    EXPECT_EQ(got, expected);
    // It goes before the next button is put, so that the next tap meets that one alone.
    button->dispose();
  }
}

// Disabling freezes the colour in either state: the dark of a held button stays after the release,
// and a tap on a bright one does not darken it. Just the tap made while enabled brightens it
// again, and it is also the one tap counted.
TEST_F(ButtonTest, DisabledItNeitherDarkensNorBrightens) {
  const auto picture = art("OkBtnStatic");
  int taps = 0;
  const auto button = put(ButtonUtil::createDisplayTextButton(picture, "OK", noPlace, [&taps] { ++taps; }));
  down(*button);
  EXPECT_EQ(picture->colour(), 0x969696u);
  button->setIsEnabled(false);
  driver.up();
  EXPECT_EQ(picture->colour(), 0x969696u);
  button->setIsEnabled(true);
  driver.tap(*button);
  EXPECT_EQ(picture->colour(), 0xFFFFFFu);
  button->setIsEnabled(false);
  driver.tap(*button);
  EXPECT_EQ(picture->colour(), 0xFFFFFFu);
  EXPECT_EQ(taps, 1);
}

// The false at the end turns the tint off. With it on, a tap would leave the picture white, as the
// test above shows.
TEST_F(ButtonTest, WithoutTintItKeepsTheColourOfItsOwner) {
  const auto picture = art("OkBtnStatic");
  picture->setColour(0x806040);
  driver.tap(*put(ButtonUtil::createDisplObjButton(picture, "", noPlace, {}, nullptr, false)));
  EXPECT_EQ(picture->colour(), 0x806040u);
}

TEST_F(ButtonTest, ItsCallbackMayDestroyIt) {
  for (const bool whileHeld : {true, false}) {
    Ref<TouchButton> button;
    // The test's own reference is emptied before the button is destroyed, so left can expire. A
    // second call would find button null, so the callback has to come once.
    const auto end = [&button] { std::exchange(button, nullptr)->destroy(); };
    const WeakRef<TouchButton> left = button = put(ButtonUtil::createForEditorButton("x", {200, 200}, end));
    down(*button);
    // Held steps let a repeat call end from inside step(); without them it is called from the
    // release.
    for (int i = 0; whileHeld && i < 8; ++i) left.lock()->step();
    driver.up();
    driver.step();
    EXPECT_TRUE(left.expired());
  }
}

// The second tap comes while the button is still squashed from the first. Were that width taken
// for the normal one, the button would not return to exactly its old width at the end.
TEST_F(ButtonTest, BeingSquashedLeavesANarrowLabelNarrow) {
  const auto button = put(ButtonUtil::createDisplayTextButton(art("OkBtnStatic"), "A very long label",
                                                              noPlace, {}, 72, 220, 0xFFFFFF, false));
  const double before = button->width();
  for (int press = 0; press < 2; ++press) {
    driver.tap(*button);
    driver.step(5);
    EXPECT_LT(button->width(), before);
  }
  driver.step(30);
  EXPECT_EQ(button->width(), before);
}

// The gap on the left has to equal the gap on the right, and the overlong text has to be fitted
// into 245 units. The single letter after it shows that a short label is centred again.
TEST_F(ButtonTest, ATextMeshButtonKeepsItsLabelInTheMiddle) {
  const auto back = art("UpdateBtn");
  const auto button = put(ButtonUtil::createTextMeshButton(back, "A", noPlace, {}, 64, false, 490));
  const auto label = button->childAt(1);
  for (const char* text : {"Update now", "A text that is far too long for any button of this game", "B"}) {
    button->setText(text);
    const Rect place = label->getBounds(button.get());
    EXPECT_NEAR(place.left, back->width() - place.right(), 0.01) << text;
    EXPECT_LE(place.width, 245.01) << text;
  }
}

// Switched on, the container holds the icon alone; switched off, a mark joins it. Switching off
// twice in a row must not add a second mark.
TEST_F(ButtonTest, ASwitchHasOneMarkAtMost) {
  const auto button = put(ButtonUtil::createMediaButton("btn_g_e1", "sound_icon", noPlace, {}));
  const auto icons = std::dynamic_pointer_cast<Container>(button->childAt(2));
  for (const bool on : {true, false, false, true}) {
    button->setStateEnabled(on);
    EXPECT_EQ(icons->childCount(), on ? 1 : 2);
  }
}

// The button runs on a clock of its own, which advances as a part of the main clock and has to be
// taken off it at the end. Hiding stops the touches at once, while the button itself is disposed
// of some frames later.
TEST_F(ButtonTest, AHiddenMovieButtonTakesNoTouchesAndGoesAtTheEnd) {
  const auto clock = make<Clock>();
  mainClock().add(clock);
  int taps = 0;
  Ref<AnimTouchButton> button = put(ButtonUtil::createAnimatedbutton(
      "boosters_4_btnMc", "boosters_4_btnMcOff", noPlace, [&taps] { ++taps; }, clock));
  button->setPosition(300, 300);
  driver.step(30);
  driver.tap(*button);
  EXPECT_EQ(taps, 1);
  button->hideButton();
  driver.tap(*button);
  EXPECT_EQ(taps, 1);
  driver.step(30);
  EXPECT_TRUE(button->isDisposed());
  mainClock().remove(clock);
}

// Without a booster the plus image is not added and the tap is ignored. The unavailable case comes
// first, so taps is 0 after it and 1 after the available one.
TEST_F(ButtonTest, AnEmptyBoosterPlaceReactsToNothing) {
  int taps = 0;
  for (const bool available : {false, true}) {
    const auto button =
        put(ButtonUtil::createBonusButton("boosters1_icon", Point{200, 200}, available, [&taps] { ++taps; }));
    button->showPlusImage();
    EXPECT_EQ(button->childCount(), available ? 4 : 1);
    driver.tap(*button);
    EXPECT_EQ(taps, available);
    button->destroy();
  }
}

// Unlike the tests above, the call is due at the press. Moving far away does not end the shine,
// and the release ends it without a second call.
TEST_F(ButtonTest, AShapeFiresAtThePressAndShinesUntilTheRelease) {
  int presses = 0;
  const auto button = put(ButtonUtil::createShapeButton({100, 100}, 90, 350, [&presses] { ++presses; }));
  const auto shape = button->childAt(0);
  down(*button);
  EXPECT_EQ(presses, 1);
  EXPECT_EQ(shape->brightness(), 1);
  driver.move(600, 900);
  driver.step(3);
  EXPECT_EQ(shape->brightness(), 1);
  driver.up();
  EXPECT_EQ(presses, 1);
  EXPECT_EQ(shape->brightness(), 0);
}

}  // namespace
