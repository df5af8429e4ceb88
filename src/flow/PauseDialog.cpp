/*
 * Shows the pause panel with its settings and the ways out of it. Closing it simply goes on with
 * the level. Home and restart first ask if there is progress to lose; a confirmed quit closes the
 * dialog, and onRemove then reports the level as defeated. Hint changes are saved at once, apart
 * from this flow, and hintIndex follows the chosen entry of AppData::HINT_TIMES.
 */
#include "flow/PauseDialog.h"

#include <algorithm>

#include "animation/Movie.h"
#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "map/LevelPackCloud.h"
#include "play/GameLocation.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "services/KVMobileUtils.h"
#include "shop/settings/SupportPopupDialog.h"
#include "ui/buttons/ButtonUtil.h"
#include "ui/buttons/SoundsIndicators.h"
#include "ui/buttons/TextMeshButton.h"
#include "ui/buttons/TwoPathTouchButton.h"
#include "ui/dialogs/YesNoInformationDialog.h"

namespace {

// Design units. The settings stand in two columns and three rows; a row begins at the top of its buttons.
constexpr double LEFT = 304, RIGHT = 664;  // middles
constexpr double ROUND = 184, LABEL_ABOVE = 76, LABEL_WIDTH = 330;
constexpr double TOGGLES_Y = 380, HINT_Y = 626, SUPPORT_Y = 800, LOWER_WITHOUT_SUPPORT = 80;
constexpr double HINT_SCALE = 0.855, HINT_HEIGHT = 130;
constexpr Point HOME{178, 1050}, RESTART{391, 1050}, PLAY{604, 1050};

// Zero or less reads as off; 5 reads as 5 followed by the word for seconds.
std::string hintText() {
  const int seconds = Controller::appData()->hintTime;
  return seconds > 0 ? std::to_string(seconds) + " " + Language::getText(Language::SEC)
                     : Language::getText(Language::OFF);
}

// One move or one used booster is enough to count as progress; without a level there is none.
bool hasSomethingToLose() {
  const auto level = Controller::loc();
  return level && (level->isHaveBeeenMoves() || level->isBoosterUsed());
}

}  // namespace

void PauseDialog::build() {
  BaseDialog::build();
  dropIn("pause_dialogMc", WIDTH, HEIGHT);
  // A tap beside the panel goes on; one on its art does not.
  content->addChild(ButtonUtil::createStageButton(bind(this, &PauseDialog::onClose)),
                    content->indexOf(panel_));
  dialogBackMovie_->setTouchable(true);
  const auto& times = AppData::HINT_TIMES;
  // A saved time that is not in the list counts as index 0, so the next press on the hint button
  // goes to index 1.
  const auto current = std::ranges::find(times, appData()->hintTime);
  hintIndex = current == times.end() ? 0 : static_cast<int>(current - times.begin());
}

void PauseDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_PAUSE);
  addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_HOME, HOME,
                 bind(this, &PauseDialog::onHome));
  addRoundButton(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_RESTART, RESTART,
                 bind(this, &PauseDialog::onRestart));
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_PLAY, PLAY,
                 bind(this, &PauseDialog::onClose));
  addCloseButton(bind(this, &PauseDialog::onClose));
  initButtonsShow();
  createSettings();
  enable();
  openMarkizAnimation();
}

void PauseDialog::createSettings() {
  const bool hasSupport = KVMobileUtils::hasSupport();
  // Without the support row the others move down: the toggles by 80, from 380 to 460, and the hint
  // row by one and a half times as much, from 626 to 746.
  const double lower = hasSupport ? 0 : LOWER_WITHOUT_SUPPORT;
  const auto addLabel = [this](const char* key, Point top, double band) {
    addTextInBand(top, band, Language::getText(key), TextUtil::TXT_56, LABEL_WIDTH);
  };

  const double togglesY = TOGGLES_Y + lower;
  addLabel(Language::TXT_SOUND, {LEFT, togglesY - LABEL_ABOVE}, LABEL_ABOVE);
  addLabel(Language::TXT_MUSIC, {RIGHT, togglesY - LABEL_ABOVE}, LABEL_ABOVE);
  // These points give the buttons' left edges, so half of 184 is taken from each column's middle:
  // 304 - 92 = 212 and 664 - 92 = 572.
  sounds_ =
      make<SoundsIndicators>(panel_, Point{LEFT - ROUND / 2, togglesY}, Point{RIGHT - ROUND / 2, togglesY});
  // The toggles stay off until onButtonsShowEnded turns them on.
  sounds_->enabledButtons(false);

  const double hintY = HINT_Y + 1.5 * lower;
  addLabel(Language::HINTS, {LEFT, hintY}, HINT_HEIGHT);
  hintButton_ = ButtonUtil::createTextMeshButton(
      ImageUtil::createStaticMovie("HintsBtnStatic", app()->menuAnimLib, std::nullopt, true), hintText(),
      std::nullopt, bind(this, &PauseDialog::onHint), TextUtil::TXT_64, true);
  // The pivot leaves the corner for the middle, so the y below is the middle of the row: with
  // support, 626 + 130 / 2 = 691.
  hintButton_->alignPivot();
  setStartTarnsform(*panel_->addChild(hintButton_), RIGHT, hintY + HINT_HEIGHT / 2, HINT_SCALE, HINT_SCALE);

  if (!hasSupport) return;
  addLabel(Language::TXT_CONTACT, {LEFT, SUPPORT_Y}, ROUND);
  panel_->addChild(ButtonUtil::createButtonTwoSide(ButtonUtil::BTN_TONE_BLUE, ButtonUtil::ICON_TONE_MAIN,
                                                   Point{RIGHT - ROUND / 2, SUPPORT_Y},
                                                   bind(this, &PauseDialog::onSupport)));
}

// sounds_ is used without a check, so createSettings must have run by the time the buttons have
// been shown.
void PauseDialog::onButtonsShowEnded() { sounds_->enabledButtons(true); }

void PauseDialog::onHome() {
  if (!takePress()) return;
  if (hasSomethingToLose())
    askToQuit();
  else
    app()->changeScreen(make<LevelPackCloud>(false, appData()->levelNum, false, true));
}

void PauseDialog::onRestart() {
  if (!takePress()) return;
  if (hasSomethingToLose())
    askToQuit();
  else
    quit();
}

// Home and restart share this question, and Yes takes both to quit, which ends the level as a
// defeat. No only turns the buttons on again, since the press that led here has been taken.
void PauseDialog::askToQuit() {
  const auto question = make<YesNoInformationDialog>(Language::getText(Language::TITLE_Warning),
                                                     Language::getText(Language::RESTART_DESC));
  question->EVENT_Yes.addListener(bind(this, &PauseDialog::quit));
  question->EVENT_No.addListener(bind(this, &PauseDialog::enable));
  currentScreen()->addDialog(question);
}

// The flag must be set before closing starts, because onRemove reads it to tell quitting from
// going on.
void PauseDialog::quit() {
  isQuit_ = true;
  startDestroy();
}

void PauseDialog::onSupport() {
  if (!takePress()) return;
  const auto popup = make<SupportPopupDialog>();
  // The buttons come back when the popup is removed, however it was closed.
  popup->removeEvent.addListener(bind(this, &PauseDialog::enable));
  currentScreen()->addDialog(popup);
}

// Steps through HINT_TIMES and starts over after the last. The new time is stored before the event
// goes out and before hintText reads it for the label. There is no takePress here, so the button
// can be pressed again and again.
void PauseDialog::onHint() {
  app()->snd->playSound(SoundManager::SND_CLICK);
  hintIndex = (hintIndex + 1) % static_cast<int>(AppData::HINT_TIMES.size());
  appData()->hintTime = AppData::HINT_TIMES[hintIndex];
  appData()->hintsAreChanged.dispatch();
  hintButton_->setText(hintText());
  appData()->write();
}

void PauseDialog::onRemove() {
  if (const auto level = loc(); level && isQuit_) {
    // isDefeated is set before the event, so listeners already find it true. Going on leaves
    // isQuit_ false, and the level is not touched.
    level->isDefeated = true;
    level->defeatEvent.dispatch();
  }
  BaseDialog::onRemove();
}

void PauseDialog::destroy() {
  // The toggles are let go before the base destroys the dialog whose panel they were given.
  if (sounds_) std::exchange(sounds_, nullptr)->destroy();
  BaseDialog::destroy();
}
