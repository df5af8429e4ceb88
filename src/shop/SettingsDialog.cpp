/*
 * Draws the settings panel by hand and leaves it by the OK button. createDialog() puts the frame
 * in first, then the title, two labels, the switches and the button; onOk() starts the departure,
 * and destroy() lets the switches go before the base cleans up.
 */
#include "shop/SettingsDialog.h"

#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/SoundsIndicators.h"
#include "ui/frames/DialogBackRect.h"

namespace {
// Design units.
constexpr int WIDTH = 1100, HEIGHT = 700, MIDDLE = WIDTH / 2;
// The columns lie 200 to the left and right of the middle, 550.
constexpr int SOUND_X = 350, MUSIC_X = 750, HALF_SWITCH = 94;
constexpr int TITLE_Y = 56, LABELS_Y = 178, SWITCHES_Y = 262, OK_Y = 528;
constexpr int TITLE_SIZE = 80, LABEL_SIZE = 56, LABEL_WIDTH = 340;
}  // namespace

void SettingsDialog::createDialog(const std::string&, bool) {
  const auto frame = make<DialogBackRect>(Scale9Lib::panel(*app()->menuAtlas));
  frame->setWidth(adaptSize(WIDTH));
  frame->setHeight(adaptSize(HEIGHT));
  panel_->addChild(frame);
  const auto write = [this](int x, int y, const char* key, int size, Colour colour) {
    panel_->addChild(TextUtil::createTxt(x, y, Language::getText(key), TextUtil::VIVAVIZER_COMMON, size,
                                         Align::center, LABEL_WIDTH * 2, colour));
  };
  write(MIDDLE, TITLE_Y, Language::TITLE_SETTINGS, TITLE_SIZE, GamePlayConfig::TITLE_TEXT_COLOR);
  write(SOUND_X, LABELS_Y, Language::TXT_SOUND, LABEL_SIZE, GamePlayConfig::DEF_TEXT_COLOR);
  write(MUSIC_X, LABELS_Y, Language::TXT_MUSIC, LABEL_SIZE, GamePlayConfig::DEF_TEXT_COLOR);
  // Half a switch is taken off the middle of its column: 350 - 94 = 256 and 750 - 94 = 656.
  sounds_ = make<SoundsIndicators>(panel_, Point{SOUND_X - HALF_SWITCH, SWITCHES_Y},
                                   Point{MUSIC_X - HALF_SWITCH, SWITCHES_Y});
  addButton("OkBtnStatic", Language::BTN_OK, Column::middle, static_cast<int>(adaptSize(OK_Y)),
            bind(this, &SettingsDialog::onOk));
}

void SettingsDialog::onOk() {
  // A second press finds the input off and does nothing.
  if (!isAllEnabled()) return;
  setIsAllEnabled(false);
  app()->snd->playSound(SoundManager::SND_CLICK);
  startDestroy();
}

void SettingsDialog::destroy() {
  // Null if the dialog goes before createDialog() has run.
  if (sounds_) std::exchange(sounds_, nullptr)->destroy();
  InformationDialogBase::destroy();
}
