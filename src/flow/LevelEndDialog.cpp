/*
 * Places the panel, covers the stage while an ad runs and opens what comes after a level. All but
 * the placing is static and works from the shared player data and the current screen, so it needs
 * no living dialog.
 */
#include "flow/LevelEndDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/GameBlocker.h"
#include "basics/Build.h"
#include "flow/PreLevelBaseDialog.h"
#include "map/LevelPackCloud.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "services/KVMobileUtils.h"
#include "shop/packs/NoAdsDialog.h"

namespace {

constexpr double NARROW_SCALE = 1.2;
constexpr int BANNER_WITH_FRIENDS = 300, BANNER_ALONE = 350;  // design units
constexpr int FIRST_NO_ADS_OFFER = 3;                         // after so many ads

}  // namespace

void LevelEndDialog::adsWasShown(bool wasShown) {
  if (!wasShown) return;
  AppData& saved = *appData();
  ++saved.adsCount;
  saved.write();
  const auto screen = currentScreen();
  // adsCount has already been raised, so it includes this ad. A match comes round again when the
  // count has grown by ADS_PER_NO_AD_DIALOG.
  if (screen && saved.adsCount % GamePlayConfig::ADS_PER_NO_AD_DIALOG == FIRST_NO_ADS_OFFER)
    screen->addDialog(make<NoAdsDialog>());
}

void LevelEndDialog::adaptDialogSize(int, int) {
  placePanel(Main::isiPhone ? NARROW_SCALE : 1, BANNER_WITH_FRIENDS, BANNER_ALONE);
}

void LevelEndDialog::offerAd(const char* placement) {
  if (Build::isDeveloper) return;
  // The callback keeps this number by value, so that endWait can name the block made here.
  const int wait = app()->gameBlocker->createBlock();
  // The answer may come when the dialog is gone, between two screens, or while the game waits for something
  // else.
  KVMobileUtils::showFullscreenAd(placement, [wait](bool wasShown) {
    if (!appData()) return;
    adsWasShown(wasShown);
    app()->gameBlocker->endWait(wait);
  });
}

int* LevelEndDialog::lossCount() {
  const int level = appData()->levelNum;
  // The address is returned so that callers can change the saved number in place; they must test
  // it for null.
  return level >= 1 && level <= AppData::LEVEL_COUNT ? &appData()->loses.at(level) : nullptr;
}

void LevelEndDialog::openPreLevelDialog() {
  const auto dialog = PreLevelBaseDialog::forCurrentLevel();
  // With no start dialog for the current level, the map is the way on.
  if (!dialog) {
    goToMap();
    return;
  }
  dialog->cancelEvent.addListener(&goToMap);
  currentScreen()->addDialog(dialog);
}

void LevelEndDialog::goToMap() {
  app()->changeScreen(make<LevelPackCloud>(false, appData()->levelNum - 1, false, true));
}
