/*
 * Drops in a panel and, once it has appeared, fills it with a title, a headline, a longer text and
 * two buttons that both lead to onClose. Nothing is decided or saved here.
 */
#include "flow/AllLevelsDone.h"

#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"
#include "ui/buttons/ButtonUtil.h"

namespace {

// Design units.
constexpr int WIDTH = 968, HEIGHT = 1190;
constexpr Point HEADLINE{484, 316}, TEXT{484, 750}, OK{392, 1068};
constexpr int HEADLINE_SIZE = 74, TEXT_SIZE = 48, TEXT_WIDTH = 678, TEXT_BAND = 310;

}  // namespace

void AllLevelsDone::build() {
  BaseDialog::build();
  dropIn("AllLevel_DialogMc", WIDTH, HEIGHT);
}

void AllLevelsDone::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(Language::TITLE_CONGRATS);
  addText(HEADLINE, Language::getText(Language::ALL_DONE_LEVELS_1), HEADLINE_SIZE, TEXT_WIDTH,
          GamePlayConfig::TITLE_ORANGE_TEXT_COLOR);
  addTextInBand(TEXT, TEXT_BAND, Language::getText(Language::ALL_DONE_LEVELS_2), TEXT_SIZE, TEXT_WIDTH);
  addCloseButton(bind(this, &AllLevelsDone::onClose));
  addRoundButton(ButtonUtil::BTN_TONE_GREEN, ButtonUtil::ICON_TONE_OK, OK,
                 bind(this, &AllLevelsDone::onClose));
  // Both buttons are in the panel before their showing starts, and input is let in only after
  // that.
  initButtonsShow();
  setIsAllEnabled(true);
  openMarkizAnimation();
}
