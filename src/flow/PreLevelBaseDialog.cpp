/*
 * Chooses the dialog that stands before the current level, and leads from it into the level or
 * back. build prepares the level's data and reads the tasks and stars before the base class builds
 * the panel. Each button takes the press, dispatches its event and starts the closing; Play then
 * changes the screen as well.
 */
#include "flow/PreLevelBaseDialog.h"

#include "app/Application.h"
#include "app/Main.h"
#include "app/screens/LevelScreen.h"
#include "flow/PreLevelBoostersDialog.h"
#include "flow/PreLevelDialog.h"
#include "hud/tutorial/TipFactory.h"
#include "map/LevelPackCloud.h"
#include "rules/levels/EditingLevelDataManager.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TouchButton.h"

namespace {

constexpr double NARROW_SCALE = 1.18;
constexpr Point SMALL_STAGE{768, 1152};  // narrow, but without room for a larger panel
// Design units.
constexpr int BANNER_WITH_FRIENDS = 200, BANNER_ALONE = 120;
constexpr Point PLAY{392, 1084};
constexpr double PLAY_SCALE = 1.2;

}  // namespace

Ref<PreLevelBaseDialog> PreLevelBaseDialog::forCurrentLevel() {
  const int level = appData()->levelNum;
  // Checked before either dialog is made, since build throws for a level that can't be prepared.
  if (!appData()->getCurrentLevelDataByNum(level)) return nullptr;
  if (level >= GamePlayConfig::PRE_LEVEL_BOOST_LVL && !TipFactory::imposiblePreLevelBooster(level))
    return make<PreLevelBoostersDialog>(level);
  return make<PreLevelDialog>(level);
}

void PreLevelBaseDialog::build() {
  AppData& saved = *appData();
  // Has to run before the tasks are counted, because it fills editingLevelData. It goes by the
  // saved levelNum, while the stars go by _levelNum; forCurrentLevel makes the two equal.
  if (!EditingLevelDataManager(saved).createEditingLvlDataByLvlNum(saved.levelNum))
    throw Error("No level " + std::to_string(saved.levelNum));
  _ordersCnt = static_cast<int>(saved.editingLevelData.elementTasks.size());
  _starsCnt = saved.getStarCount(_levelNum);
  LevelDialog::build();
  processCloud();
  dropInWithStars("preLevel_dialogMc", _starsCnt);
}

void PreLevelBaseDialog::adaptDialogSize(int, int) {
  // A stage of exactly 768 by 1152 keeps scale 1 even on an iPhone; every other iPhone stage gets
  // 1.18.
  const bool isSmall = Main::stageWidth == SMALL_STAGE.x && Main::stageHeight == SMALL_STAGE.y;
  placePanel(Main::isiPhone && !isSmall ? NARROW_SCALE : 1, BANNER_WITH_FRIENDS, BANNER_ALONE);
}

void PreLevelBaseDialog::dialogAppearanceEnd() {
  LevelDialog::dialogAppearanceEnd();
  removeStars();  // the awning brings its own
}

void PreLevelBaseDialog::createTitleText() {
  createTitle(Language::TITLE_PreLevel, " " + std::to_string(_levelNum));
}

void PreLevelBaseDialog::createButtons() {
  _playButton = addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_PLAY, PLAY,
                               bind(this, &PreLevelBaseDialog::onResume));
  _playButton->setScale(PLAY_SCALE);
  addCloseButton(bind(this, &PreLevelBaseDialog::onClosePress));
  initButtonsShow();
}

void PreLevelBaseDialog::onResume() {
  if (!takePress()) return;
  playEvent.dispatch();
  startDestroy();
  // Asked before changeScreen, while the map is still the current screen. When the dialog was
  // opened over another screen, the cast gives null and there is no flag to set.
  if (const auto map = std::dynamic_pointer_cast<LevelPackCloud>(currentScreen()))
    map->isPlayLevelPressed = true;
  app()->changeScreen(make<LevelScreen>());
}

void PreLevelBaseDialog::onClosePress() {
  if (!takePress()) return;
  cancelEvent.dispatch();
  startDestroy();
}
