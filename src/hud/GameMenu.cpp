/*
 * Makes the panels, wires them to the level and closes the intro. MovePanel drives that last part:
 * it asks for the banner, and calls startAnimate when its stars are shown. A short or fast intro
 * then ends at once, otherwise the banner's finish ends it; both ways meet in endIntro. During
 * play the menu also shows how many goals still wait and which is next.
 */
#include "hud/GameMenu.h"

#include "app/Application.h"
#include "flow/LevelPreOrders.h"
#include "framework/sound/SoundManager.h"
#include "hud/BottomPanel.h"
#include "hud/MovePanel.h"
#include "hud/Pose.h"
#include "hud/goals/CharacterPanel.h"
#include "hud/goals/NewTaskElementView.h"
#include "hud/goals/TaskPanel.h"
#include "hud/goals/TasksCountPanel.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/LevelShower.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/TwoPathTouchButton.h"

namespace {
constexpr Pose TASK_COUNTER{1254, 0}, NEXT_TASK{1412, 184}, PAUSE_BUTTON{1410, 7, 0.6};
constexpr Colour PAUSE_PLATE = 0x00B0BC;
constexpr double PAUSE_DELAY = 0.7833;
}  // namespace

void GameMenu::build() {
  const auto level = loc();
  createContent(layers()->gameMenu);
  level->bottomPanel = make<BottomPanel>();
  level->characterPanel = make<CharacterPanel>();
  // Has to be stored in the level before MovePanel is made, which adds a listener to it while it
  // is built.
  level->taskPanel = make<TaskPanel>();
  level->movePanel = make<MovePanel>();  // listens to the goals
  level->_level->onDoMove.addListener(bind(level->movePanel, &MovePanel::onMove));
  content->addChild(level->characterPanel->content);
  content->addChild(level->movePanel->content);
  content->addChild(level->taskPanel->content);
  content->addChild(level->bottomPanel->content);

  // The counter exists only when goals are waiting; without it updateCharactersCount does nothing.
  if (const int waiting = level->taskPanel->taskMoreAvalible(); waiting > 0) {
    _taskCounter = make<TasksCountPanel>(waiting);
    TASK_COUNTER.set(*content->addChild(_taskCounter->content));
  }
  pauseBtn = ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_PAUSE, {},
                                             bind(this, &GameMenu::onPause), PAUSE_PLATE, true, 1, true,
                                             commonAtlas());
  PAUSE_BUTTON.set(*content->addChild(pauseBtn));
  // Stays disabled through the intro, even once it is visible, until setAllAnimDone.
  pauseBtn->setIsEnabled(false);
  panels_ = {level->characterPanel, level->movePanel, level->taskPanel, level->bottomPanel};
}

// The panels go first, then the banner and the goal views, and the menu's own view last. Each
// reference is cleared as its object is freed.
void GameMenu::destroy() {
  for (const auto& panel : std::exchange(panels_, {})) panel->destroy();
  destroyPreOrders();
  freeViewOC(std::exchange(_taskCounter, nullptr));
  freeViewOC(std::exchange(_nextTaskView, nullptr));
  BaseGamePanel::destroy();
}

// A level that is won, lost, about to be lost or already paused ignores the button. Otherwise this
// only sends the event; the pause itself is left to the listeners.
void GameMenu::onPause() {
  const auto level = loc();
  if (level->isCompleted || level->isDefeated || level->isPreDefeated || level->isPaused) return;
  app()->snd->playSound(SoundManager::SND_CLICK);
  level->pauseEvent.dispatch();
}

void GameMenu::prepareToShow() { pauseBtn->setAlpha(0); }

void GameMenu::startAnimateElems() {
  pauseBtn->setAlpha(0);
  setDelayCall(introDelay(PAUSE_DELAY), bind(this, &GameMenu::showPauseButton));
}

void GameMenu::showPauseButton() {
  pauseBtn->setAlpha(1);
  playSample("lvlOp_pauseBtn_samp", app()->menuAnimLib, pauseBtn, mainClock());
}

// Cancels the pending step before the button is shown, or its sample would still play later.
void GameMenu::skipAnimate() {
  BaseGamePanel::skipAnimate();
  pauseBtn->setAlpha(1);
}

void GameMenu::createPreOrders() {
  ordersCount = make<LevelPreOrders>();
  // Set before the start, so that a banner that finishes at once is still heard.
  ordersCount->onFinishEffect = bind(this, &GameMenu::endIntro);
  ordersCount->start();
}

void GameMenu::destroyPreOrders() {
  // The member is cleared first, so a call that comes back here finds no banner. The local
  // reference keeps it alive until destroy returns.
  if (const auto banner = std::exchange(ordersCount, nullptr)) {
    banner->setShouldDestroy(true);
    banner->destroy();
  }
}

void GameMenu::startAnimate(bool fast) {
  // The callers are animations and may outlast the level.
  if (!loc()) return;
  setUpCharacters();
  if (fast || isShortIntro()) endIntro();
}

// Both startAnimate and endIntro come here, and either may be first; the flag lets the children be
// set up once.
void GameMenu::setUpCharacters() {
  if (!std::exchange(_isCharsSetuped, true)) loc()->characterPanel->setupCharacters();
}

// Brings the panels to their final look, makes sure that the children are set up, and removes the
// banner. Only then does the shower hear that the intro is over, so whatever follows finds the
// screen complete.
void GameMenu::endIntro() {
  if (!loc()) return;
  const auto shower = loc()->levelShower;
  shower->skipUIAnimations();
  setUpCharacters();
  destroyPreOrders();
  shower->onEndUiAnimation();
}

void GameMenu::setAllAnimDone() {
  pauseBtn->setIsEnabled(true);
  isAllAnimDone = true;
}

// With three goals waiting, the counter shows 3 and the icon shows the first of them. When none is
// left, both go, and later calls return at the first line.
void GameMenu::updateCharactersCount() {
  if (!_taskCounter) return;
  const auto waiting = loc()->characterPanel->notReadyTasksArr();
  if (waiting.empty()) {
    hideNextTaskCounter();
    freeViewOC(std::exchange(_taskCounter, nullptr));
    return;
  }
  _taskCounter->updateCount(int(waiting.size()));
  createNextTaskCounter(waiting.front());
}

void GameMenu::createNextTaskCounter(int tileType) {
  // The same goal keeps its icon, so the opening animation does not play again at each update.
  if (_nextTaskView && _nextTaskView->taskType() == tileType) return;
  freeViewOC(_nextTaskView);
  _nextTaskView = make<NewTaskElementView>(tileType);
  NEXT_TASK.set(*content->addChild(_nextTaskView->content));
  _nextTaskView->openingAnimation();
}

void GameMenu::hideNextTaskCounter() {
  if (const auto icon = std::exchange(_nextTaskView, nullptr)) icon->hideAnimation();
}
