/*
 * Presses the buttons of the cheat menu and of the two test screens, and checks the screen, the
 * dialogs, the saved data and the rows sent to the server. The fixture's enter() puts the game
 * into a known state on a named screen, and tests press on from there. EveryCheatTest repeats one
 * walk over the whole menu for each of seven screens, with tables saying what a label must do.
 * Tests that restart the game do so to see what was stored, or to let newly installed services
 * take part from the start.
 */
#include <map>
#include <random>

#include "app/AppLayers.h"
#include "app/screens/LevelScreen.h"
#include "cloud/VornCloud.h"
#include "editor/EditorScreen.h"
#include "editor/browser/Levels.h"
#include "editor/cheats/CheatButtons.h"
#include "editor/cheats/ErrorsTest.h"
#include "editor/cheats/TestScreen.h"
#include "editor/cheats/WhiteScreen.h"
#include "flow/CompleteDialog.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "platform/base/ClassName.h"
#include "play/GameLocation.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "shop/packs/NoAdsDialog.h"
#include "shop/settings/LanguageChangeDialog.h"
#include "support/AllServices.h"
#include "support/DeveloperGame.h"
#include "support/DialogHand.h"
#include "support/FromOutside.h"
#include "support/Pictures.h"
#include "support/ScriptedSocial.h"
#include "support/SentRows.h"
#include "support/TestBackend.h"
#include "ui/buttons/LanguageSelectButton.h"

namespace {

using testing::Contains;
using Names = std::map<std::string, std::string>;

constexpr int APPEARING = 100;  // frames until a dialog stands with its buttons

// The static helpers ask for the running game at each call, so they stay usable after playAgain().
class CheatsTest : public testing::Test {
 protected:
  void TearDown() override {
    for (const UncaughtError& error : game.driver.errors()) ADD_FAILURE() << error.message;
  }
  static AppData& data() { return *PlayedGame::game()->data; }
  // typeid of the dereferenced pointer gives the class of the actual object, not Screen.
  static std::string screen() { return className(typeid(*PlayedGame::screen())); }
  static std::vector<std::string> dialogs() {
    std::vector<std::string> names;
    for (const auto& dialog : PlayedGame::screen()->dialogs()) names.push_back(className(typeid(*dialog)));
    return names;
  }
  // The "clear All data" button serves as the sign that the menu is open.
  static bool isMenuOpen() { return DeveloperGame::shown("clear All data") != nullptr; }
  void closeMenu() {
    // The same tap in the corner also opens the menu, so it may be made only while the menu is
    // open.
    if (isMenuOpen()) game.driver.tap(2, 2);
    game.driver.step(20);
  }
  void closeDialogs() {
    while (const auto dialog = game.screen()->lastDialog()) game.screen()->onRemoveDialog(dialog);
  }
  // Sets the state that the expectations count on: a known person, 12 levels done and level 8
  // loaded. The screen is changed directly, without a cheat. A name that is not in the table makes
  // at() throw.
  void enter(const std::string& name) {
    static const std::map<std::string, Ref<Screen> (*)()> screens{
        {"MainMenu", &a<MainMenu>},       {"LevelPackCloud", &a<LevelPackCloud>},
        {"LevelScreen", &a<LevelScreen>}, {"EditorScreen", &a<EditorScreen>},
        {"Levels", &a<Levels>},           {"ErrorsTest", &a<ErrorsTest>},
        {"TestScreen", &a<TestScreen>},   {"WhiteScreen", &a<WhiteScreen>}};
    data().personName = "office";
    data().setMaxDoneLevel(12);
    data().arePlayableLevel = true;
    // A failed ASSERT leaves this function alone; the test that called it goes on.
    ASSERT_TRUE(EditingLevelDataManager(data()).createEditingLvlDataByLvlNum(8));
    game.game()->changeScreen(screens.at(name)(), false);
    game.arrive();
  }

  DeveloperGame game;

 private:
  // Returning Ref<Screen> for each class gives all makers the same type, so that they fit into one
  // table.
  template <class S>
  static Ref<Screen> a() {
    return make<S>();
  }
};

class EveryCheatTest : public CheatsTest, public testing::WithParamInterface<std::string> {};

// Which screen and which dialog each button leads to, and whether the menu stays.
TEST_P(EveryCheatTest, DoesWhatItSays) {
  const std::string& here = GetParam();
  // Labels that lead to a screen, which need not have the label's name: "TestScreen" opens
  // ErrorsTest. A label missing here must leave the class of the screen as it is.
  Names screens{{"Levels", "Levels"},         {"New level", "EditorScreen"},
                {"TestScreen", "ErrorsTest"}, {"LevelPack", "LevelPackCloud"},
                {"MainMenu", "MainMenu"},     {"clear_Screen", "WhiteScreen"},
                {"freeApp", "MainMenu"}};
  // Dialogs are checked for these labels alone.
  Names opened{{"deal1", "AwesomeDealDialog"},
               {"pushPack1", "AwesomeDealDialog"},
               {"CheaterDlg", "CheaterDialog"},
               {"noIntern", "NoInternetDialog"},
               {"preLvlBoo", "BuyPreLevelBoosterDialog"},
               {"smartDay", "SmartDayliBonusDialog"},
               {"notification dial", "PushNotificationsDialog"},
               {"update", "UpdateGameDialog"},
               {"noAds", "NoAdsDialog"},
               {"BatchFBREW", "BatchDialog"},
               {"CoinsShop", "DiamondsDialog"},
               {"InvRew", "InviteRewardDialog"},
               {"AllDone", "AllLevelsDone"},
               {"HurryUp", "BeatenDialog"},
               {"FaceBook", "FacebookDialog"},
               {"exitGame", "ExitGameConfirmDialog"}};
  // These replace the screen by a new one of the same class. That holds on the main menu, the
  // level pack and the level screen; on the others the set is emptied below.
  std::set<std::string> remaking{"Restart",  "next level", "open all",  "open +10",    "open +25",
                                 "open +50", "open +75",   "open +100", "open all_3st"};
  std::set<std::string> closing{"Levels",      "New level",  "TestScreen",  "LevelPack",
                                "MainMenu",    "win level",  "win level 3", "fail level",
                                "FPS visible", "DispObjCnt", "ads on/off",  "freeApp"};
  // The order matters. The remaking labels are copied into the closing ones before the set can be
  // emptied, because they close the menu on each screen. "clear All data" is added after the copy,
  // because it makes a new screen but leaves the menu open.
  closing.insert(remaking.begin(), remaking.end());
  remaking.insert("clear All data");
  if (here == "LevelScreen") {
    screens["Edit level"] = "EditorScreen";
    opened.insert({{"win level", "CompleteDialog"},
                   {"win level 3", "CompleteDialog"},
                   {"fail level", "PreDefeatDialog"}});
  } else if (here == "LevelPackCloud") {
    opened["PreLevelD"] = "PreLevelBoostersDialog";
  } else if (here != "MainMenu") {
    remaking.clear();
  }

  int pressed = 0;
  enter(here);
  for (const CheatColumn& column : cheatColumns()) {
    for (const CheatButton& button : column) {
      // A column may hold entries without a label, which cannot be pressed.
      if (!button.label) continue;
      const std::string label = button.label;
      SCOPED_TRACE(label);
      // A weak reference does not keep the old screen alive. If that screen is gone, lock() gives
      // null, which also differs from the new one.
      const WeakRef<Screen> before = game.screen();
      game.cheat(label);
      ++pressed;
      EXPECT_EQ(screen(), screens.contains(label) ? screens[label] : here);
      // Compares objects, not classes: "open +10" on the main menu must show a main menu again,
      // but another one.
      EXPECT_EQ(game.screen() != before.lock(), screens.contains(label) || remaking.contains(label));
      EXPECT_EQ(isMenuOpen(), !closing.contains(label));
      if (opened.contains(label)) {
        EXPECT_THAT(dialogs(), Contains(opened[label]));
        // Lets the dialog appear fully, so that an error on the way is noticed as well.
        game.driver.step(APPEARING);
      }
      // Brings back the state of enter() for the next label. Wins are named separately because
      // level 8 lies below the 12 levels already done, so the progress need not show them.
      if (screen() != here || label.starts_with("win") || data().maxDoneLevel() != 12) enter(here);
      closeDialogs();
    }
  }
  // A button added to the menu or lost from it fails here, which is the reminder to look through
  // the tables above.
  EXPECT_EQ(pressed, 53);
}

INSTANTIATE_TEST_SUITE_P(On, EveryCheatTest,
                         testing::Values("MainMenu", "LevelPackCloud", "LevelScreen", "EditorScreen",
                                         "Levels", "ErrorsTest", "WhiteScreen"),
                         [](const auto& info) { return info.param; });

TEST_F(CheatsTest, ProgressStopsAtTheLastLevel) {
  enter("WhiteScreen");
  data().starCount(2, 13);
  // Each step starts from the result of the one before: 12 becomes 13, then 23, 48, 98, 173 and
  // 273. Another 100 would make 373, but the progress stops at 280, and "next level" no longer
  // moves it.
  for (const auto& [label, level] : {std::pair{"next level", 13},
                                     {"open +10", 23},
                                     {"open +25", 48},
                                     {"open +50", 98},
                                     {"open +75", 173},
                                     {"open +100", 273},
                                     {"open +100", 280},
                                     {"next level", 280}}) {
    game.cheat(label);
    EXPECT_EQ(data().maxDoneLevel(), level) << label;
  }
  EXPECT_EQ(data().getTotalStarCount(), 0);
  data().setMaxDoneLevel(0);
  game.cheat("open all_3st");
  game.playAgain();
  EXPECT_EQ(data().maxDoneLevel(), 280);
  // Three stars for each of the 280 levels, read after a restart and so from what was stored.
  EXPECT_EQ(data().getTotalStarCount(), 840);
}

TEST_F(CheatsTest, ChangesStocksAndColours) {
  // Taken before the presses, since the check after the restart is made against this stock and not
  // against a fixed number.
  const int diamonds = VornCloud::instance()->diamonds();
  for (const char* label : {"+300_curr.", "all boost 5", "add 1t boost 5", "preLvlBoo-0", "FPS visible"})
    game.cheat(label);
  EXPECT_TRUE(program().statistics().isShown());
  // Each press moves on to the next colour, in this order.
  for (const int colour : {0x654D3D, 0x404F6D, 0x4B464B}) {
    game.cheat("ChangeCLR");
    EXPECT_EQ(GamePlayConfig::DEF_TEXT_COLOR, colour);
  }
  game.playAgain();
  EXPECT_EQ(VornCloud::instance()->diamonds(), diamonds + 500);
  const AppData& saved = data();
  // The extra parentheses keep the commas between the braces from splitting the arguments of the
  // macro.
  EXPECT_THAT((std::array{saved.designerBoostCount, saved.colorBoostCount, saved.painterBoostCount,
                          saved.icecreamBoostCount}),
              testing::ElementsAre(10, 5, 5, 5));
  EXPECT_EQ(saved.popBombCount + saved.arrowBombCount + saved.crossBombCount + saved.colorBombCount, 0);
}

TEST_F(CheatsTest, ALevelEndsOnceAndCountsAnAd) {
  enter("LevelScreen");
  data().adsCount = 2;
  game.cheat("NoAdsComplete");
  // The first label ends the level; the other two come too late and must not bring up a second
  // dialog.
  for (const char* label : {"win level 3", "win level", "fail level"}) game.cheat(label);
  EXPECT_THAT(dialogs(), testing::ElementsAre("CompleteDialog"));
  EXPECT_GE(data().getStarCount(8), 1);
  game.cheat("NoAdsComplete");
  // The count goes from 2 to 3 over the whole test, although "NoAdsComplete" was pressed twice.
  EXPECT_EQ(data().adsCount, 3);
  EXPECT_TRUE(game.screen()->isHaveDialog<NoAdsDialog>());
}

TEST_F(CheatsTest, SwitchesAdsAndWipesEverything) {
  AllServices phone(game);
  const auto social = ScriptedSocial::install(game);
  // The restart lets the game begin with the services that were just installed.
  game.playAgain();
  social->connect(game.driver);
  TestBackend backend(game.driver);
  // The button switches back and forth. The last round leaves the player paid, so that the wipe
  // below has something to undo.
  for (const bool pays : {true, false, true}) {
    game.cheat("ads on/off");
    backend.settle();
    EXPECT_EQ(game.game()->isBottomAds, !pays);
    EXPECT_EQ(TestBackend::player()["isPaid"].toFlag(), pays);
  }
  game.cheat("+300_curr.");
  game.cheat("clear All data");
  backend.settle();
  EXPECT_TRUE(game.game()->isBottomAds);
  EXPECT_FALSE(social->hasLogin);
  // The wipe is checked twice: in the running game, and after a restart in the data that is loaded
  // again.
  game.playAgain();
  backend.settle();
  EXPECT_EQ(data().maxDoneLevel(), 0);
  EXPECT_EQ(data().personName, "");
  EXPECT_FALSE(VornCloud::instance()->isFacebookConnected());
  EXPECT_EQ(VornCloud::instance()->diamonds(), GamePlayConfig::DEF_CURRENCY_CNT);
}

TEST_F(CheatsTest, ItsFlagFollowsTheChosenLanguage) {
  // This button leaves the menu open, and so the flag within reach.
  game.cheat("hideTips");
  // Looked up anew at each call, because the change of language puts another button in its place.
  // The old one is held in english, so the new one cannot have the same address.
  const auto flag = [] { return all<TouchButton>(*Controller::appLayers()->cheat).back(); };
  const auto english = flag();
  game.driver.tap(*english);
  const auto chooser = DialogHand(game.driver).await<LanguageChangeDialog>();
  game.driver.tap(*all<LanguageSelectButton>(*chooser->content).at(1));
  DialogHand(game.driver).awaitNone();
  EXPECT_EQ(Language::current, Language::ger_lang);
  EXPECT_EQ(data().currLanguage, Language::ger_lang);
  EXPECT_NE(flag(), english);
  game.driver.tap(600, 1100);
  game.driver.step(20);
  EXPECT_FALSE(isMenuOpen()) << "after a tap beside the buttons";
}

// Every button of every dialog is pressed: none may miss the played level.
TEST_F(CheatsTest, TheDialogsOfTheTestScreensWorkWithoutABoard) {
  Names opened{{"Defeat", "DefeatDialog"}, {"preLvl", "PreLevelDialog"},    {"Compl", "CompleteDialog"},
               {"pause", "PauseDialog"},   {"awesom", "AwesomeDealDialog"}, {"prize_01", "AwesomeDealDialog"},
               {"shop", "DiamondsDialog"}, {"boostr", "BoostersShopDialog"}};
  for (const std::string here : {"ErrorsTest", "TestScreen"}) {
    if (here == "TestScreen")
      opened.insert({{"settings", "SettingsDialog"},
                     {"preDef", "PreDefeatDialog"},
                     {"NEWPRELvl", "PreLevelBoostersDialog"},
                     {"SpecialOff", "SpecialOffersDialog"}});
    for (const auto& [label, dialog] : opened) {
      // The number of buttons is known only once the dialog stands, so count starts at 1 to let
      // the first round run. A dialog with three buttons gets three rounds, one without buttons
      // gets one round and no tap.
      for (std::size_t next = 0, count = 1; next < count; ++next) {
        SCOPED_TRACE(here + " " + label + " " + std::to_string(next));
        // Each round starts afresh, since the button pressed before may have closed the dialog or
        // left the screen.
        enter(here);
        EXPECT_EQ(game.game()->currencyCount != nullptr, here == "TestScreen");
        game.press(label);
        game.driver.step(2 * APPEARING);
        ASSERT_THAT(dialogs(), Contains(dialog));
        if (next == 0) Pictures::take(game.driver, here + "-" + label);
        const auto buttons = all<TouchButton>(*game.screen()->lastDialog()->content);
        count = buttons.size();
        if (next < count) game.driver.tap(*buttons[next]);
        game.driver.step(2 * APPEARING);
        game.arrive();
        ASSERT_TRUE(game.driver.errors().empty());
      }
    }
    if (here == "ErrorsTest") {
      EXPECT_TRUE(sentRows(game.driver, "Victories").empty());
    }
  }
}

TEST_F(CheatsTest, TheTestScreensSendTheirSamples) {
  enter("ErrorsTest");
  // The same error is sent again when it happens again, so three presses make three rows.
  for (const char* label : {"Error_01", "Error_01", "Error_02"}) game.press(label);
  const auto errors = sentRows(game.driver, "Errors");
  ASSERT_EQ(errors.size(), 3);
  EXPECT_EQ(errors[1]["message"].toText(), "Stage cannot be null.");
  EXPECT_EQ(errors[2]["message"].toText(), "Error #3672");

  AllServices phone(game);
  game.playAgain();
  enter("TestScreen");
  Pictures::take(game.driver, "TestScreen");
  game.press("cloud");
  game.driver.step(40);
  game.press("cloud_stop");
  // Long enough after the stop to show that the sending has really ended.
  game.driver.step(120);
  EXPECT_EQ(sentRows(game.driver, "Victories").size(), 100) << "one batch, and the one that was due";
  game.press("supportDial");
  phone.alerts->choose(1);
  EXPECT_THAT(phone.mail->composed.at(0).text, testing::HasSubstr("MaxDoneLevel"));
}

// Cheats at any moment, also under the gate and over dialogs, and taps on whatever they bring up.
TEST_F(CheatsTest, SurvivesAnImpatientDeveloper) {
  // The sequence of mt19937 is laid down by the standard, so a seed gives the same numbers
  // everywhere. SEED chooses another run. The remainders below keep it so, as the library's
  // distributions may differ between platforms.
  std::mt19937 random(fromOutside("SEED", 1));
  // Stops at the first error, which TearDown then reports.
  for (int turn = 0; turn < 80 && game.driver.errors().empty(); ++turn) {
    if (!isMenuOpen()) game.driver.tap(2, 2);
    game.driver.step(20);
    const CheatColumn& column = cheatColumns()[random() % 3];
    const char* label = column[random() % column.size()].label;
    // The entry may be a gap, or its button may not be on the screen at this moment.
    if (label && game.shown(label)) game.press(label);
    if (random() % 2) closeMenu();
    for (int tap = 0; tap < 3 && game.screen(); ++tap) {
      game.driver.step(random() % 40);
      // The steps may have taken the screen away, so it is asked for again.
      if (!game.screen()) break;
      const auto dialog = game.screen()->lastDialog();
      // While a dialog is open its own buttons are tapped, otherwise those of the whole screen
      // layer.
      const auto buttons = all<TouchButton>(dialog ? *dialog->content : *Controller::appLayers()->screen);
      if (!buttons.empty()) game.driver.tap(*buttons[random() % buttons.size()]);
      if (game.driver.hasEnded()) game.playAgain();
    }
  }
}

}  // namespace
