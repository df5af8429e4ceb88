/*
 * Carries out the cheat menu's actions on the running game, reached through the global Controller.
 * An action first asks for the screen or level it needs; the helpers answer null where there is
 * none, and the action then ends without effect. Changes of progress go into the saved data first
 * and end by making a screen again, so that the new one is built from the new values.
 */
#include "editor/cheats/CheatActions.h"

#include <algorithm>

#include "app/Application.h"
#include "app/CloudEvents.h"
#include "app/Game.h"
#include "app/Main.h"
#include "app/screens/LevelScreen.h"
#include "basics/MMath.h"
#include "cloud/VornCloud.h"
#include "cloud/social/FacebookConManager.h"
#include "editor/EditorScreen.h"
#include "editor/cheats/OpenDialog.h"
#include "editor/cheats/Samples.h"
#include "flow/CompleteDialog.h"
#include "flow/PreDefeatDialog.h"
#include "hud/tutorial/TipFactory.h"
#include "map/LevelPackCloud.h"
#include "map/MainMenu.h"
#include "platform/data/Log.h"
#include "platform/device/AssetSet.h"
#include "platform/device/Phone.h"
#include "platform/device/Program.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "shop/DialogCounter.h"
#include "shop/rewards/SmartDayliBonusDialog.h"

namespace {

constexpr int BOOSTERS = 5, DIAMONDS = 500, MOST_STARS = 3, LAST_BONUS_DAY = 7;
constexpr std::array TEXT_COLOURS = {0x654D3D, 0x404F6D, 0x4B464B};  // the last is the game's own

Application& app() { return *Controller::app(); }
AppData& saved() { return *Controller::appData(); }
VornCloud& cloud() { return *Controller::cloud(); }

// Null when another kind of screen is shown, and also between two screens, since casting a null
// pointer gives null. One test by the caller covers both cases.
template <class S>
Ref<S> shownScreen() {
  return std::dynamic_pointer_cast<S>(Controller::currentScreen());
}

// A test screen has a level too, but no board.
Ref<GameLocation> playedLevel() { return shownScreen<LevelScreen>() ? Controller::loc() : nullptr; }

// A level ends only once.
Ref<GameLocation> undecidedLevel() {
  const auto screen = shownScreen<LevelScreen>();
  // The missing screen has to be tested first: the terms after it dereference the screen and the
  // level.
  const bool isEnding = !screen || screen->isHaveDialog<LevelEndDialog>() ||
                        screen->isHaveDialog<PreDefeatDialog>() || Controller::loc()->isCompleted;
  return isEnding ? nullptr : Controller::loc();
}

}  // namespace

void CheatActions::editPlayedLevel() {
  if (playedLevel()) app().changeScreen(make<EditorScreen>(true), false);
}

// A new screen of the same kind replaces the current one. On other screens, such as the editor, no
// branch matches and nothing changes.
void CheatActions::remakeScreen() {
  if (shownScreen<LevelScreen>())
    app().changeScreen(make<LevelScreen>());
  else if (shownScreen<MainMenu>())
    app().changeScreen(make<MainMenu>());
  else if (shownScreen<LevelPackCloud>())
    app().changeScreen(make<LevelPackCloud>(false));
}

void CheatActions::restartApplication() { Game::instance()->desApp(); }

void CheatActions::winLevel() {
  // The win is started through the level's action handler; isCompleted is not touched here.
  if (const auto level = undecidedLevel()) level->actionHandler->endBoostersAction();
}

void CheatActions::winWithRandomStars() {
  // The stars go in while the level is still undecided. winLevel then makes the same test for
  // itself, so a level that is already ending gets neither stars nor a second win.
  if (const auto level = undecidedLevel()) level->grabbedStarsCount = MMath::randomInt(1, MOST_STARS);
  winLevel();
}

void CheatActions::failLevel() {
  if (const auto level = undecidedLevel()) level->preDefeatEvent.dispatch();
}

void CheatActions::finishNextLevel() {
  const int level = saved().maxDoneLevel() + 1;
  // With the last level done there is no next one; going on would also index past the levels that
  // exist.
  if (level > AppData::LEVEL_COUNT) return;
  // Levels count from 1 and stars from 0: with 16 levels done, level 17 is finished and its stars
  // are at index 16. It counts as done with no stars.
  saved().stars.at(level - 1) = 0;
  saved().setMaxDoneLevel(level);
  // Here the map is made with true, where remakeScreen would pass false; the other screens can go
  // the common way.
  if (shownScreen<LevelPackCloud>())
    app().changeScreen(make<LevelPackCloud>(true));
  else
    remakeScreen();
}

void CheatActions::openLevels(int count) {
  // The sum is capped, so a step that reaches beyond the last level stops there. That lets
  // openAllWithStars pass the whole LEVEL_COUNT as its step, whatever is done already.
  saved().setMaxDoneLevel(std::min(saved().maxDoneLevel() + count, AppData::LEVEL_COUNT));
  remakeScreen();
}

void CheatActions::openAllWithStars() {
  // Before openLevels, because that ends by making the screen again, and the new screen should
  // find the stars in place.
  std::ranges::fill(saved().stars, MOST_STARS);
  openLevels(AppData::LEVEL_COUNT);
}

void CheatActions::clearAllData() {
  saved().clear(true);
  if (cloud().isFacebookConnected()) {
    phone().social->logout();
    app().facebookMan->onConfirmLogOut();
  }
  app().enableAds();
  cloud().clearAllData();
  saved().write();
  KVMobileUtils::clearSavedData();
  // After clearSavedData, so that the configuration is in place again whatever the clearing
  // removed.
  KVMobileUtils::setRemoteConfig(Main::REMOTE_CONFIG);
  saved().profilePictureBitmap = nullptr;
  // The synchronisation may start only once local and cloud data are cleared; earlier it could
  // still work with the old progress. The screen is made again after that.
  cloud().startSync(true);
  remakeScreen();
}

void CheatActions::addDesignerBoosters() {
  saved().designerBoostCount += BOOSTERS;
  saved().write();
}

void CheatActions::setPanelBoosters() {
  // These counts are set, not added to: a stock of 3 becomes 5 here, while addDesignerBoosters
  // would make it 8.
  AppData& data = saved();
  data.designerBoostCount = data.colorBoostCount = data.painterBoostCount = data.icecreamBoostCount =
      BOOSTERS;
  data.write();
}

void CheatActions::takeStartBombs() {
  AppData& data = saved();
  data.popBombCount = data.arrowBombCount = data.crossBombCount = data.colorBombCount = 0;
  data.write();
}

void CheatActions::addDiamonds() {
  DialogCounter::countUp(DIAMONDS);
  cloud().addDiamondsToUser(DIAMONDS);
}

void CheatActions::toggleAds() {
  // The new state is worked out once, before the old one is overwritten, so that the stored flag,
  // the ads and the player's cloud record agree.
  const bool pays = !cloud().wasAnyPurchase();
  cloud().setWasAnyPurchase(pays);
  if (pays)
    app().disableAds();
  else
    app().enableAds();
  saved().write();
  cloud().updatePlayer(Value::object({{"isPaid", pays}}));
  // A played level goes on without being made again, so its layers are aligned anew in place.
  if (const auto level = playedLevel()) level->doReAlignLayers();
}

void CheatActions::countAdAfterLevel() {
  // The kind of screen does not matter, so this also works for a CompleteDialog opened from a test
  // screen.
  if (const auto screen = Controller::currentScreen(); screen && screen->isHaveDialog<CompleteDialog>())
    CompleteDialog::adsWasShown(true);
}

void CheatActions::showLastDailyBonus() {
  // openDialog makes this test too, but without it here the bonus index would change although no
  // dialog appears.
  if (!Controller::currentScreen()) return;
  saved().smartDailyBonusIndex = LAST_BONUS_DAY;
  openDialog<SmartDayliBonusDialog>();
}

void CheatActions::rewardConnect() {
  if (Controller::currentScreen()) app().cloudEvents->onRevardByFBConnect();
}

void CheatActions::rewardInvitations() {
  if (Controller::currentScreen()) app().cloudEvents->onRevardByInvite(nullptr, Samples::joinedFriends());
}

void CheatActions::showPreLevelDialog() {
  if (const auto map = shownScreen<LevelPackCloud>()) map->showPreLevelDialog();
}

void CheatActions::readTipsAgain() { TipFactory::initTips(app().commonAssets->xml("tipsXML").value()); }

void CheatActions::nextTextColour() {
  // The position wraps round: from the last colour, index 2, (2 + 1) % 3 gives 0. A colour not in
  // the list is found at the end, index 3, and leads to index 1, so the access stays in range.
  const auto current = std::ranges::find(TEXT_COLOURS, GamePlayConfig::DEF_TEXT_COLOR) - TEXT_COLOURS.begin();
  GamePlayConfig::DEF_TEXT_COLOR = TEXT_COLOURS[(current + 1) % TEXT_COLOURS.size()];
}

void CheatActions::toggleStatistics() {
  Statistics& line = program().statistics();
  line.isShown() ? line.hide() : line.show(Corner::topLeft);
}

void CheatActions::traceLevelState() {
  const auto level = playedLevel();
  if (!level) return;
  const auto trace = [](const std::string& name, bool flag) { logLine(name + (flag ? "true" : "false")); };
  trace("isFallingProcess:", level->isFallingProcess);
  trace("isChangingProcess:", level->isChangingProcess);
  trace("isTurnProcess:", level->isTurnProcess);
}
