/*
 * Records a win, plays the victory show and offers three ways on. build logs and saves first, then
 * drops the panel in and asks for an ad; dialogAppearanceEnd adds confetti, child, buttons and
 * board, and the end of the awning calls showStars. Home and some cases of onNext change the
 * screen. Retry and the other cases close the dialog, and onRemove then opens the start dialog of
 * the current level.
 */
#include "flow/CompleteDialog.h"

#include "app/Application.h"
#include "cloud/VornCloud.h"
#include "flow/parts/ParticleContainer.h"
#include "flow/parts/StarsContainer.h"
#include "flow/parts/TasksDataObject.h"
#include "framework/sound/SoundManager.h"
#include "hud/goals/CharacterBase.h"
#include "map/LevelPackCloud.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

constexpr Point HOME{178, 1098}, RETRY{391, 1098}, NEXT{604, 1098};  // design units
constexpr double CONFETTI_FADE = 0.25;                               // seconds
constexpr int FIRST_WIN_TO_MAP = 4;  // the levels before it lead straight to the next one

}  // namespace

void CompleteDialog::build() {
  LevelEndDialog::build();
  if (const auto level = loc()) {
    cloud()->logVictory(level->calculateStatData());
    // A win ends the run of losses. For a level number outside the game's range lossCount gives
    // null, and there is nothing to reset.
    if (int* losses = lossCount()) *losses = 0;
    appData()->write();
  }
  dropInWithStars("completed_dialogMc", 0);
  app()->snd->playSound(SoundManager::SND_VictorySound);
  offerAd(KVMobileUtils::ADLOCATION_INTERLEVEL);
}

void CompleteDialog::dialogAppearanceEnd() {
  LevelEndDialog::dialogAppearanceEnd();
  // The stars came in with the panel but stay hidden until the awning has opened and showStars
  // brings them back.
  _starCont->content->setVisible(false);
  _particleLayer = make<ParticleContainer>();
  content->addChild(_particleLayer->content)->setAlpha(0);
  mainClock().add(make<Tween>(_particleLayer->content, CONFETTI_FADE)->to(Prop::alpha, 1));
  createCharacter(CharacterBase::STATE_COMPLETE_DIALOG);
  createBox();
  createTitle(Language::TITLE_Completed);

  addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_HOME, HOME,
                 bind(this, &CompleteDialog::onHome));
  addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_RESTART, RETRY,
                 bind(this, &CompleteDialog::onRetry));
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_NEXT, NEXT,
                 bind(this, &CompleteDialog::onNext));
  initButtonsShow();
  setIsAllEnabled(true);

  hangBoard(TasksDataObject::score(_scoreCnt));
  createLeaderBoard();
  openAwning(0, bind(this, &CompleteDialog::showStars));
}

void CompleteDialog::showStars() {
  panel_->addChild(_starCont->content)->setVisible(true);
  _starCont->setStarsCount(_starsCnt);
}

void CompleteDialog::onHome() {
  if (!takePress()) return;
  const int level = appData()->levelNum;
  app()->changeScreen(make<LevelPackCloud>(false, level - 1, level >= AppData::LEVEL_COUNT, true));
}

void CompleteDialog::onRetry() {
  if (!takePress()) return;
  _isRestarted = true;
  startDestroy();
}

// After the last level the map opens and the number stays. The newest win, from level 4 on, moves
// the number and goes to the map: with level 5 won and maxDoneLevel 5, levelNum becomes 6 while
// the map is still given 5. In the other cases, such as level 3 or a replay of an older level, the
// dialog closes and onRemove moves the number.
void CompleteDialog::onNext() {
  if (!takePress()) return;
  const int level = appData()->levelNum;
  if (level >= AppData::LEVEL_COUNT) {
    app()->changeScreen(make<LevelPackCloud>(true, level, true, true));
  } else if (level == appData()->maxDoneLevel() && level >= FIRST_WIN_TO_MAP) {
    ++appData()->levelNum;
    app()->changeScreen(make<LevelPackCloud>(true, level, false, true));
  } else {
    startDestroy();
  }
}

void CompleteDialog::onRemove() {
  // The number must change before openPreLevelDialog, which works on the current level. After a
  // retry it stays, so the same level is offered again.
  if (!_isRestarted) ++appData()->levelNum;
  openPreLevelDialog();
  LevelEndDialog::onRemove();
}

void CompleteDialog::destroy() {
  if (_particleLayer) std::exchange(_particleLayer, nullptr)->destroy();
  LevelEndDialog::destroy();
}
