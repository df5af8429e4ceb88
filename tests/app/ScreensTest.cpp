/*
 * Checks how screens follow one another: the timing of the gate, the art that is loaded and
 * dropped, the layers dialogs lie in, and the pause of a level. PlainScreen stands in for real
 * screens and records its steps, its end and the dialogs closed with it. The level tests build on
 * the same start but go on to a real LevelScreen, where they watch the game's clock and whether
 * the live picture or a still one is shown. Times are counted in driver steps of a sixtieth of a
 * second.
 */
#include <map>

#include "animation/Movie.h"
#include "app/AppLayers.h"
#include "app/screens/Gate.h"
#include "app/screens/LevelScreen.h"
#include "app/screens/ScreenNames.h"
#include "flow/PauseDialog.h"
#include "flow/PreDefeatDialog.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "map/MainMenu.h"
#include "platform/device/AssetSet.h"
#include "platform/display/TexturePage.h"
#include "play/GameLocation.h"
#include "shop/rewards/BatchDialog.h"
#include "support/PlainScreen.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ScreensTest : public testing::Test, protected PlayedGame {
 protected:
  void SetUp() override {
    comeBack();
    play();
  }
  static double lengthOf(const char* movie) {
    constexpr int FRAME_RATE = 60;
    // Between n frames lie n - 1 steps, so a movie of 61 frames lasts one second.
    return (ImageUtil::createOnePlayMovie(movie, game()->menuAnimLib)->numFrames() - 1.0) / FRAME_RATE;
  }
};

TEST_F(ScreensTest, TheGateHidesTheChangeAndRefusesOthers) {
  const auto before = make<PlainScreen>(ScreenNames::TEST), after = make<PlainScreen>(ScreenNames::TEST);
  changeTo(before);
  const double in = lengthOf("splash_screen_in"), out = lengthOf("splash_screen_out");
  const auto gateSounds = [this] {
    return std::ranges::count(driver.playedSounds(), SoundManager::getSound(SoundManager::SND_GateStart));
  };
  // Entering the first screen has already played gate sounds, so later ones are counted from here.
  const auto sounds = gateSounds();
  game()->changeScreen(after);

  double now = 0;
  // The clock runs on from call to call, so all times below are measured from the request for the
  // change. After ten seconds it gives up, and the comparison with the expected time fails.
  const auto when = [&](const std::function<bool()>& condition) {
    while (!condition() && now < 10) {
      driver.step();
      now += 1.0 / 60;
    }
    return now;
  };
  // Four steps of tolerance, about 0.067 seconds, for events that fall between steps.
  constexpr double FRAMES = 4.0 / 60;
  const auto& sound = gateSounds;
  EXPECT_NEAR(when([&] { return sound() > sounds; }), 0.1, FRAMES);
  // The old screen is kept until the closing movie has ended and another 1.5 seconds have passed,
  // so the player does not see it go.
  EXPECT_NEAR(when([&] { return before->isGone; }), 0.1 + in + 1 + 0.5, FRAMES);
  EXPECT_NEAR(before->steps, now * 60, 60 + 5) << "stepped until the end";
  EXPECT_EQ(screen(), after);
  EXPECT_TRUE(after->isScreenReady());
  const double opens = now;
  // Any number but 1 would do: the request below is refused, yet it still sets the tip number back
  // to 1.
  game()->_tipNum = 3;
  game()->changeScreen(make<PlainScreen>(ScreenNames::TEST));
  EXPECT_EQ(game()->_tipNum, 1);
  // Opening has a sound of its own, 0.2 seconds after the new screen took over, and then the
  // second movie runs to its end.
  EXPECT_NEAR(when([&] { return sound() > sounds + 1; }), opens + 0.2, FRAMES);
  EXPECT_NEAR(when([] { return !game()->gate; }), opens + 0.2 + out, FRAMES);
  EXPECT_EQ(screen(), after);
  EXPECT_EQ(Controller::appLayers()->gate->childCount(), 0);
  // With the gate gone, a change is accepted again.
  game()->changeScreen(before);
  EXPECT_TRUE(game()->gate);
}

TEST(GateTest, HintsGrowWithWhatThePlayerHasSeen) {
  // New hints are added behind the old ones: 0 and 7 give the same seven frames, 9 adds 7 and 17
  // at the end.
  EXPECT_THAT(Gate::hintFrames(0), ElementsAre(1, 2, 3, 4, 9, 10, 5));
  EXPECT_EQ(Gate::hintFrames(7), Gate::hintFrames(0));
  EXPECT_THAT(Gate::hintFrames(9), ElementsAre(1, 2, 3, 4, 9, 10, 5, 7, 17));
  EXPECT_EQ(Gate::hintFrames(280).size(), 27u);
}

TEST_F(ScreensTest, OnlyAScreenWithOtherArtLoads) {
  std::vector<std::string> loaded;
  // The event is used as the sign of loading: a row that loads nothing must leave this list empty.
  game()->screenManager->onScreenReadyEvent.addListener(
      [&loaded](Object*, const Ref<Screen>& ready) { loaded.push_back(ready->name); });
  // The order of the rows matters, as each is judged by the screen before it. Coming from the main
  // menu, the map loads its atlas; a level then loads nothing but lets the map's atlas go, so the
  // map has to load again later. A second main menu in a row finds its art still there.
  const struct {
    const char* name;
    bool loads;
    const char* atlas;
  } changes[] = {
      {ScreenNames::LEVEL_PACK, true, "levelMap"},  {ScreenNames::LEVEL_SCREEN, false, ""},
      {ScreenNames::LEVEL_SCREEN, false, ""},       {ScreenNames::LEVEL_SCREEN, false, ""},
      {ScreenNames::LEVEL_PACK, true, "levelMap"},  {ScreenNames::MAIN_MENU, true, "main_menu"},
      {ScreenNames::MAIN_MENU, false, "main_menu"}, {ScreenNames::LEVEL_PACK, true, "levelMap"},
  };
  // Screens that come more than once overwrite their entry, so the last visit of each is compared.
  std::map<std::string, long> memory;
  for (const auto& change : changes) {
    SCOPED_TRACE(change.name);
    changeTo(make<PlainScreen>(change.name));
    EXPECT_EQ(!std::exchange(loaded, {}).empty(), change.loads);
    for (const char* atlas : {"levelMap", "main_menu"})
      EXPECT_EQ(game()->assets->atlas(atlas) != nullptr, std::string(atlas) == change.atlas) << atlas;
    memory[change.name] = TexturePage::bytesInUse();
  }
  EXPECT_LT(memory[ScreenNames::LEVEL_SCREEN], memory[ScreenNames::LEVEL_PACK]);
  EXPECT_LT(memory[ScreenNames::LEVEL_SCREEN], memory[ScreenNames::MAIN_MENU]);
}

TEST_F(ScreensTest, DialogsLieWhereTheyBelongAndCloseFromTheTop) {
  const auto open = make<PlainScreen>(ScreenNames::TEST);
  changeTo(open);
  const auto layers = Controller::appLayers();
  const auto cover = make<Container>();
  // Something foreign in the upper layer, to show which dialogs go below it and which above.
  layers->superDialog->addChild(cover);
  const auto plain = make<OkInformationDialog>("", "");
  const auto bonus = make<BatchDialog>(BoosterItemData::ItemPopcorn, 1, "");  // diamonds bring a counter
  const auto question = make<ExitGameConfirmDialog>();
  // The question is added first and the plain dialog last; the places checked below come from the
  // kind of dialog, not from this order.
  for (const Ref<Dialog>& dialog : {Ref<Dialog>(question), Ref<Dialog>(bonus), Ref<Dialog>(plain)})
    open->addDialog(dialog);
  EXPECT_TRUE(layers->dialog->hasChild(plain->content));
  EXPECT_EQ(layers->superDialog->indexOf(bonus->content), 0);
  EXPECT_EQ(layers->superDialog->indexOf(cover), 1);
  EXPECT_EQ(layers->superDialog->indexOf(question->content), 2);

  changeTo(make<PlainScreen>(ScreenNames::TEST));
  // Closing runs against the order of adding, even across the two layers: plain, bonus, question.
  EXPECT_THAT(open->closed, ElementsAre(plain, bonus, question));
  EXPECT_EQ(layers->dialog->childCount(), 0);
  // The cover does not belong to the screen, so it stays.
  EXPECT_EQ(layers->superDialog->childCount(), 1);
}

class LevelScreenTest : public ScreensTest {
 protected:
  void SetUp() override {
    ScreensTest::SetUp();
    changeTo(make<LevelScreen>());
    // Fetched after the change, so that it is the location of the level just entered.
    level = GameLocation::instance();
  }
  // The level's time passes while its juggler hangs on the main clock; a pause takes it off.
  bool isClockRunning() const { return mainClock().contains(level->gameJuggler.get()); }
  // Closes the top dialog as its buttons do.
  static void closeTop() { screen()->lastDialog()->removeEvent.dispatch(); }
  static bool isLive() { return Controller::appLayers()->screen->visible(); }
  Ref<GameLocation> level;
};

TEST_F(LevelScreenTest, APauseStopsTheLevelUntilItsOwnDialogCloses) {
  EXPECT_TRUE(isClockRunning());
  level->pauseEvent.dispatch();
  EXPECT_TRUE(screen()->isHaveDialog<PauseDialog>());
  EXPECT_FALSE(isLive());
  EXPECT_FALSE(isClockRunning());
  // A second dialog on top of the pause: closing it must not be taken for the end of the pause.
  screen()->addDialog(make<YesNoInformationDialog>("", ""));
  driver.step(60);

  closeTop();
  // The live picture is back as soon as the upper dialog closes, but the level stays paused and
  // its clock stopped until PauseDialog goes too.
  EXPECT_TRUE(isLive());
  EXPECT_TRUE(level->isPaused);
  EXPECT_FALSE(isClockRunning());
  closeTop();
  EXPECT_FALSE(level->isPaused);
  EXPECT_TRUE(isClockRunning());
  EXPECT_THAT(screen()->dialogs(), IsEmpty());
}

TEST_F(LevelScreenTest, NothingPausesOverTheOfferOfMoreMoves) {
  level->preDefeatEvent.dispatch();
  level->pauseEvent.dispatch();
  // The one dialog is the offer; the request to pause was ignored, and the clock goes on.
  EXPECT_EQ(screen()->dialogs().size(), 1u);
  EXPECT_TRUE(isClockRunning());
  EXPECT_FALSE(level->isPaused);
}

TEST_F(LevelScreenTest, AStillPictureIsTakenOnceThePlayerIsBack) {
  driver.deactivate();
  // Pausing, closing and pausing again while inactive leaves one pause open. The live picture
  // stays until activation, when the still one replaces it.
  level->pauseEvent.dispatch();
  closeTop();
  level->pauseEvent.dispatch();
  EXPECT_TRUE(isLive());
  driver.activate();
  EXPECT_FALSE(isLive());
  driver.step(60);
  const Picture paused = driver.picture();
  closeTop();
  // Four bytes make a pixel and no row is added, so this is the first colour value in the middle
  // of the top row: byte 1280 at a width of 640.
  EXPECT_GT(paused.pixels[4 * (paused.width / 2)], 20) << "the level is seen, not a black sheet";
}

}  // namespace
