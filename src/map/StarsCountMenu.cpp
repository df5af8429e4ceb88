/*
 * Shows the star total as a text on a static picture.
 */
#include "map/StarsCountMenu.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

void StarsCountMenu::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("SuperStarMenu_static", app()->menuAnimLib));
  // total() is read once here. Later changes appear only through updateCurrencyText(), which needs
  // build() to have run, because text_ is null until then.
  text_ = TextUtil::createTxt(124, 35, total(), TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_64, Align::left, -1,
                              GamePlayConfig::WHITE_TEXT_COLOR);
  content->addChild(text_);
}

std::string StarsCountMenu::total() {
  return std::to_string(appData()->getTotalStarCount()) + "/" + std::to_string(AppData::maxStarsCount);
}

void StarsCountMenu::updateCurrencyText(const std::string& text) { text_->setText(text); }
