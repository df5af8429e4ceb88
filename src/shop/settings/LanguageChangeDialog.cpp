/*
 * Lays out one flag button for each language and reports the chosen one through Event_ChangeLang.
 * Building the buttons switches the current language for a moment, and createDialog() puts it back
 * before it marks the player's own.
 */
#include "shop/settings/LanguageChangeDialog.h"

#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/buttons/LanguageSelectButton.h"

namespace {

using L = Language;
// Design units.
constexpr int UPPER = 110, LOWER = 370;
constexpr std::pair<int, Point> FLAGS[] = {{L::eng_lang, {59, UPPER}},  {L::ger_lang, {259, UPPER}},
                                           {L::fra_lang, {459, UPPER}}, {L::esp_lang, {659, UPPER}},
                                           {L::por_lang, {859, UPPER}}, {L::ita_lang, {259, LOWER}},
                                           {L::dut_lang, {459, LOWER}}, {L::ukr_lang, {659, LOWER}}};
static_assert(std::size(FLAGS) == LANGUAGE_COUNT);

}  // namespace

void LanguageChangeDialog::createDialog(const std::string&, bool) {
  createBack("language_back_static");
  // A button is labelled in the language that is current while it is built.
  const int before = Language::current;
  for (const auto& [language, place] : FLAGS) {
    Language::languageVec[language]();
    buttons_.push_back(
        ButtonUtil::createLanguageBtn(language, place, bind(this, &LanguageChangeDialog::onChosen)));
    panel_->addChild(buttons_.back());
  }
  // The loop leaves the last flag's language current; without this line, later texts would follow
  // that one.
  Language::current = before;
  select(appData()->currLanguage);
}

void LanguageChangeDialog::select(int language) {
  for (const auto& button : buttons_) button->setStateEnabled(button->language() == language);
}

void LanguageChangeDialog::onChosen(int language) {
  if (!takePress()) return;
  select(language);
  // Comes last because a listener may start closing this popup while it handles the event, as
  // SettingsDialog does through startRem().
  Event_ChangeLang.dispatch(language);
}
