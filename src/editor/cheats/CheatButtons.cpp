/*
 * Holds the table from which the cheat menu is built: columns of labels, each with an action and a
 * word on what becomes of the menu. Position in a column is position on the stage, so adding or
 * removing an entry moves those below it. The actions run when a button is pressed, not when the
 * table is made; short ones stand here as lambdas, longer ones come from CheatActions.
 */
#include "editor/cheats/CheatButtons.h"

#include "app/Application.h"
#include "app/errors/MemoryTracker.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/BeatenDialog.h"
#include "cloud/dialogs/FacebookDialog.h"
#include "editor/EditorScreen.h"
#include "editor/browser/Levels.h"
#include "editor/cheats/CheatActions.h"
#include "editor/cheats/ErrorsTest.h"
#include "editor/cheats/OpenDialog.h"
#include "editor/cheats/Samples.h"
#include "editor/cheats/WhiteScreen.h"
#include "flow/AllLevelsDone.h"
#include "flow/BuyPreLevelBoosterDialog.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "rules/levels/TilesInfo.h"
#include "rules/player/AppData.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/packs/CheaterDialog.h"
#include "shop/packs/DiamondsDialog.h"
#include "shop/packs/NoAdsDialog.h"
#include "shop/settings/PushNotificationsDialog.h"
#include "shop/settings/UpdateGameDialog.h"
#include "ui/dialogs/ExitGameConfirmDialog.h"
#include "ui/dialogs/NoInternetDialog.h"

namespace {

using namespace CheatActions;
using enum CheatButton::Menu;

// Without a label Cheats::open makes no button but still counts the row. Its action is empty, and
// calling that would throw.
const CheatButton FREE;

// Gives a plain function for a screen type, which the table can name directly. The screen is
// constructed at the press, with its default arguments.
template <class S>
void goTo() {
  Controller::app()->changeScreen(make<S>());
}

// Keeps a labelled button in its place without effect. Leaving the action empty instead would not
// do, as Cheats::press calls it without a test and an empty std::function throws.
void nothing() {}

CheatColumn screens() {
  return {
      FREE,  // the corner that opens the menu
      {"Edit level", editPlayedLevel},
      {"Levels", goTo<Levels>, closes},
      {"New level", goTo<EditorScreen>, closes},
      {"TestScreen", goTo<ErrorsTest>, closes},
      {"LevelPack", goTo<LevelPackCloud>, closes},
      {"MainMenu", goTo<MainMenu>, closes},
      {"deal1",
       [] { openDialog<AwesomeDealDialog>(AwesomeDealDialog::currentDeal().value_or(Samples::deal())); }},
      {"pushPack1",
       [] {
         // When no push sale is current, value_or hands over the made-up record, so the dialog has
         // something to show either way.
         openDialog<AwesomeDealDialog>(AwesomeDealDialog::currentPushSale().value_or(Samples::pushSale()));
       }},
      {"updateTips", readTipsAgain},
      {"hideTips", nothing},
      {"ChangeCLR", nextTextColour},
      {"CheaterDlg", openDialog<CheaterDialog>},
      {"NoAdsComplete", countAdAfterLevel},
  };
}

CheatColumn level() {
  // An entry marked closes has the menu closed before its action runs. The entries here that open
  // a dialog leave it standing, so that another can be tried at once.
  return {
      {"Restart", remakeScreen, closes},
      {"win level", winLevel, closes},
      {"win level 3", winWithRandomStars, closes},
      {"fail level", failLevel, closes},
      {"next level", finishNextLevel, closes},
      {"clear_Screen", goTo<WhiteScreen>},
      {"FPS visible", toggleStatistics, closes},
      {"traceActions", traceLevelState},
      {"DispObjCnt", nothing, closes},
      {"noIntern", openDialog<NoInternetDialog>},
      {"preLvlBoo", [] { openDialog<BuyPreLevelBoosterDialog>(TilesInfo::TILE_NOCOLOR_BOMB); }},
      {"smartDay", showLastDailyBonus},
      {"preLvlBoo-0", takeStartBombs},
      {"trackMem", MemoryTracker::gcAndCheck},
  };
}

CheatColumn account() {
  // With reopens the menu is built anew after the action, once the data is cleared. The steps of
  // the "open" entries are added to the levels already done: with 7 done, "open +10" leads to 17.
  return {
      {"clear All data", clearAllData, reopens},
      FREE,
      {"open all", [] { openLevels(AppData::LEVEL_COUNT); }, closes},
      {"open +10", [] { openLevels(10); }, closes},
      {"ads on/off", toggleAds, closes},
      {"FB_LOGGED", [] { Controller::cloud()->cheat_LoggedIn(); }},
      {"send BUG", nothing},
      {"add 1t boost 5", addDesignerBoosters},
      {"all boost 5", setPanelBoosters},
      {"+300_curr.", addDiamonds},
      {"notification dial", openDialog<PushNotificationsDialog>},
      {"update", [] { openDialog<UpdateGameDialog>(1); }},
      {"noAds", openDialog<NoAdsDialog>},
      {"BatchFBREW", rewardConnect},
      {"CoinsShop", [] { openDialog<DiamondsDialog>(!Controller::app()->currencyCount); }},
      {"InvRew", rewardInvitations},
      {"AllDone", openDialog<AllLevelsDone>},
      {"HurryUp", openDialog<BeatenDialog>},
      {"FaceBook", openDialog<FacebookDialog>},
  };
}

CheatColumn progress() {
  // The two free places push the first button down to row 2, which Cheats::addButton puts at 6 +
  // 106 * 2 = 218 design units from the top.
  return {
      FREE,
      FREE,
      {"open +25", [] { openLevels(25); }, closes},
      {"open +50", [] { openLevels(50); }, closes},
      {"open +75", [] { openLevels(75); }, closes},
      {"open +100", [] { openLevels(100); }, closes},
      {"open all_3st", openAllWithStars, closes},
      {"freeApp", restartApplication},
      {"PreLevelD", showPreLevelDialog},
      {"exitGame", openDialog<ExitGameConfirmDialog>},
  };
}

}  // namespace

const std::vector<CheatColumn>& cheatColumns() {
  // Built at the first call and kept until the program ends. The callbacks of the menu's buttons
  // hold references to these entries, so the table must not be rebuilt or changed while a menu
  // exists. The order is that of the columns from the left.
  static const std::vector<CheatColumn> columns{screens(), level(), account(), progress()};
  return columns;
}
