#include "app/screens/LevelScreen.h"

#include "app/AppLayers.h"
#include "app/Application.h"
#include "app/screens/ScreenNames.h"
#include "flow/BoostersShopDialog.h"
#include "flow/CompleteDialog.h"
#include "flow/DefeatDialog.h"
#include "flow/PauseDialog.h"
#include "flow/PreCompleteDialog.h"
#include "flow/PreDefeatDialog.h"
#include "framework/sound/MusicManager.h"
#include "hud/GameMenu.h"
#include "hud/MovePanel.h"
#include "hud/goals/CharacterPanel.h"
#include "hud/tutorial/TipManager.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/player/AppData.h"

LevelScreen::LevelScreen() : Screen(ScreenNames::LEVEL_SCREEN) {}

void LevelScreen::add() {
  Screen::add();
  if (const auto tip = std::exchange(app()->tipManager, nullptr)) tip->destroy();
  const auto level = GameLocation::createInstance();
  level->layers = make<LevelLayers>(appLayers()->screen);
  createBackGround();
  level->create();
  level->pauseEvent.addListener(bind(this, &LevelScreen::onPause));
  level->preCompleteEvent.addListener(bind(this, &LevelScreen::onPreComplete));
  level->completeEvent.addListener(bind(this, &LevelScreen::onComplete));
  level->preDefeatEvent.addListener(bind(this, &LevelScreen::onPreDefeat));
  level->defeatEvent.addListener(bind(this, &LevelScreen::onDefeat));
  level->boosterEvent.addListener(bind(this, &LevelScreen::onBooster));
  app()->mus->playLoop("GamePlayS");
}

void LevelScreen::alignToBanner() { isAligned_ = false; }

void LevelScreen::step() {
  const auto level = loc();
  if (const auto running = level ? level->engine : nullptr) running->step();
  // Later when the level opens, teaches or waits for a choice: what it shows then stands where the board was.
  if (!isAligned_ && level && level->gameMenu->isAllAnimDone && !level->isBoosterActived &&
      !(app()->tipManager && app()->tipManager->isTip)) {
    isAligned_ = true;
    level->doReAlignLayers();
  }
  Screen::step();
}

void LevelScreen::stopLevel() {
  const auto level = loc();
  mainClock().remove(level->gameJuggler);
  level->isPaused = true;
  level->engine->stop();
}

void LevelScreen::onPause() {
  if (std::dynamic_pointer_cast<PreDefeatDialog>(lastDialog())) return;
  stopLevel();
  addDialog(make<PauseDialog>(), true);
}

void LevelScreen::onPreComplete() {
  // The band says that the level is won, and the program may not live to see the end of the bonus.
  appData()->setMaxDoneLevelSafe(appData()->levelNum);
  appData()->setScoreCount(loc()->levelScore());  // without a score the backend would never get the stars
  appData()->starCount(loc()->grabbedStarsCount, appData()->levelNum);
  loc()->movePanel->onMove();
  addDialog(make<PreCompleteDialog>());
}

void LevelScreen::onComplete() {
  stopLevel();
  addDialog(make<CompleteDialog>(loc()->grabbedStarsCount, loc()->levelScore()));
}

void LevelScreen::onPreDefeat() { addDialog(make<PreDefeatDialog>()); }

void LevelScreen::onDefeat() {
  stopLevel();
  std::vector<int> characters;
  for (const auto& character : loc()->characterPanel->getAvailibleChars())
    characters.push_back(character->charAnimID());
  addDialog(make<DefeatDialog>(0, characters));
}

void LevelScreen::onBooster(Object*, int booster) { addDialog(make<BoostersShopDialog>(booster)); }

void LevelScreen::onRemoveDialog(const Ref<Dialog>& dialog) {
  if (const auto level = loc()) {
    const bool goesOn = !level->isDefeated && !level->isRestarted;
    const bool endsPause = std::dynamic_pointer_cast<PauseDialog>(dialog) != nullptr;
    if (goesOn && endsPause) {
      level->isPaused = false;
      mainClock().add(level->gameJuggler);
    }
    // Flights land during a pause: a running engine would find the board still, and end the level.
    if (level->engine && (endsPause || !isHaveDialog<PauseDialog>())) level->engine->start();
  }
  Screen::onRemoveDialog(dialog);
}

void LevelScreen::destroy() {
  app()->resetTips();  // the board may have brought one up while the gate was closing
  Screen::destroy();
  GameLocation::destroyInstance();
}
