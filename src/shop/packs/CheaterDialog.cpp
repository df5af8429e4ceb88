/*
 * Turns a locked account away from shop actions. A caller asks `refuses` first; if the account is
 * flagged, it puts this dialog on the current screen and returns true, which tells the caller to
 * stop. The dialog can always be closed, and where mail is available it also offers a button that
 * writes to support.
 */
#include "shop/packs/CheaterDialog.h"

#include "app/Application.h"
#include "app/screens/Screen.h"
#include "cloud/VornCloud.h"
#include "framework/sound/SoundManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {
constexpr Point SUPPORT{384, 1061};  // design units
}

CheaterDialog::CheaterDialog()
    : NoticeDialog({.back = "lockUsersDialog",
                    .title = Language::TITLE_Warning,
                    .headline = Language::CHEATER_DESC1,
                    .body = Language::CHEATER_DESC2,
                    .bodyBand = LOW_BODY,
                    .headlineTop = 300,
                    .headlineSize = 64,
                    .headlineColour = GamePlayConfig::TITLE_RED_TEXT_COLOR}) {}

bool CheaterDialog::refuses() {
  if (!appData()->isCheater()) return false;
  if (const auto screen = currentScreen()) screen->addDialog(make<CheaterDialog>());
  return true;
}

void CheaterDialog::createButtons() {
  addCloseButton(bind(this, &CheaterDialog::onClose));
  // Without mail the close button is the only one, so no support button leads nowhere.
  if (!KVMobileUtils::hasMail()) return;
  panel_->addChild(ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_MAIN,
                                                   SUPPORT, bind(this, &CheaterDialog::onSupport)));
}

void CheaterDialog::onSupport() {
  if (!isAllEnabled()) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  // A levelNum of -1 falls back to the highest level done: with -1 and a maxDoneLevel of 41, the
  // mail carries 41.
  const int level = appData()->levelNum != -1 ? appData()->levelNum : appData()->maxDoneLevel();
  KVMobileUtils::sendSupportEmail(
      Value::object({{"Player ID", cloud()->playerId().value_or("")}, {"Level", level}}));
}
