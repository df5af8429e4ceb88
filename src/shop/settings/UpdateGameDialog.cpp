/*
 * Offers a newer version through the store. onSkip stores the version that isDue compares against,
 * so a refused version is not offered again unless the update is forced.
 */
#include "shop/settings/UpdateGameDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "basics/Build.h"
#include "framework/sound/SoundManager.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"

bool UpdateGameDialog::isDue() {
  // With 12 announced and 12 skipped this is false, and an announced 13 makes it true again; an
  // announced 0 is not due, not even when forced.
  return Main::newVersionNum > 0 &&
         (Main::isUpdateForced || Main::newVersionNum > appData()->lastUpdateVersionSkipped());
}

UpdateGameDialog::UpdateGameDialog(int updateVersion, bool isForce)
    : NoticeDialog({.back = "Update_DialogMc",
                    .title = Language::TITLE_UPDATES,
                    .headline = Language::UPDATES_DESCRIPTION_TITLE,
                    .body = Language::UPDATES_DESCRIPTION,
                    .bodyBand = HIGH_BODY}),
      updateVersion_(updateVersion),
      isForce_(isForce) {}

void UpdateGameDialog::createButtons() {
  addMainButton(Language::UPDATE_BTN, bind(this, &UpdateGameDialog::onUpdate));
  // Developer builds get the close button even on a forced update, so the dialog can be left
  // there.
  if (!isForce_ || Build::isDeveloper) addCloseButton(bind(this, &UpdateGameDialog::onSkip));
}

// It stays open: the player comes back to it from the store.
void UpdateGameDialog::onUpdate() {
  if (!isAllEnabled()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  if (!KVMobileUtils::hasRating()) return;
  KVMobileUtils::openStoreForRating();
  removeBlackBack();
}

void UpdateGameDialog::onSkip() {
  if (!takePress()) return;
  appData()->setLastUpdateVersionSkipped(updateVersion_);
  startDestroy();
}
