/*
 * Records a loss if enough of the level was played, then shows the defeat panel with a child, the
 * board and the friends' scores. Home goes straight to the map; retry opens the start dialog,
 * after a sale if one is due.
 */
#include "flow/DefeatDialog.h"

#include "app/Application.h"
#include "app/screens/Screen.h"
#include "basics/MMath.h"
#include "cloud/VornCloud.h"
#include "flow/parts/TasksDataObject.h"
#include "framework/sound/SoundManager.h"
#include "hud/goals/CharacterBase.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

constexpr Point HOME{230, 1099}, RETRY{552, 1098};  // design units
constexpr double COUNTS_ABOVE = 0.75;               // share of the moves; who quits earlier has not lost

}  // namespace

void DefeatDialog::build() {
  LevelEndDialog::build();
  // The share must be above 0.75, so exactly three quarters is not recorded. Without a level
  // nothing is logged or saved either.
  if (const auto level = loc(); level && level->percentMoves() > COUNTS_ABOVE) {
    cloud()->logFailure(level->calculateStatData(false));
    if (int* losses = lossCount()) ++*losses;
    appData()->write();
  }
  dropInWithStars("defeat_dialogMc", _starsCnt);
  offerAd(KVMobileUtils::ADLOCATION_GAMEOVER);
}

void DefeatDialog::dialogAppearanceEnd() {
  LevelEndDialog::dialogAppearanceEnd();
  app()->snd->playSound(SoundManager::SND_Falied);
  removeStars();
  // The empty check guards the index: size() is unsigned, so size() - 1 on an empty list would
  // wrap to a huge number.
  createCharacter(CharacterBase::STATE_DEFEAT_DIALOG,
                  characterIds_.empty() ? -1 : characterIds_[MMath::randomInt(0, characterIds_.size() - 1)]);
  createBox();
  createTitle(Language::TITLE_Defeat);

  addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_HOME, HOME,
                 bind(this, &DefeatDialog::onHome));
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_RESTART, RETRY,
                 bind(this, &DefeatDialog::onRetry));
  initButtonsShow();
  setIsAllEnabled(true);

  hangBoard(TasksDataObject::outOfMoves());
  createLeaderBoard();
  openAwning(_starsCnt);
}

void DefeatDialog::onHome() {
  if (takePress()) goToMap();
}

void DefeatDialog::onRetry() {
  if (!takePress()) return;
  // When a sale is due, the start dialog waits for its removal instead of opening along with it.
  // openPreLevelDialog is static, so this dialog may be gone by then.
  if (const auto sale = AwesomeDealDialog::openIfDue(*currentScreen()))
    sale->removeEvent.addListener(&openPreLevelDialog);
  else
    openPreLevelDialog();
  startDestroy();
}
