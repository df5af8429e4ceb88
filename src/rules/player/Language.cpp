/*
 * Keeps the table of texts and looks them up by key in the current language. initLanguage() has to
 * run first: it fills the table, then makes the given code the current one. Until then getText()
 * finds no key and gives "_ERROR_".
 */
#include "rules/player/Language.h"

#include <algorithm>

#include "platform/data/Languages.h"

namespace {
struct DeviceLanguage {
  std::string_view prefix;
  int code;
};
constexpr DeviceLanguage deviceLanguages[] = {
    {"en", Language::eng_lang}, {"uk", Language::ukr_lang}, {"ru", Language::ukr_lang},
    {"de", Language::ger_lang}, {"fr", Language::fra_lang}, {"es", Language::esp_lang},
    {"pt", Language::por_lang}, {"it", Language::ita_lang}, {"nl", Language::dut_lang},
};
// The highest code here must be that of the last language, so one added to LANGUAGE_NAMES does not
// compile until it has a row.
static_assert(std::ranges::max(deviceLanguages, {}, &DeviceLanguage::code).code == LANGUAGE_COUNT - 1);

std::string spaceBeforeMark() { return Language::current == Language::fra_lang ? "\u00a0" : ""; }
}  // namespace

void Language::initLanguage(int code, const XmlDocument& table) {
  languageVecData = parseLangXML(table);
  languageVec.at(code)();
}

std::vector<LanguageData> Language::parseLangXML(const XmlDocument& table) {
  std::vector<LanguageData> texts;
  for (const XmlElement& item : table.root().children("textItem")) {
    LanguageData& text = texts.emplace_back();
    text.key = item.attribute("identifier").value_or("");
    for (int code = 0; code < LANGUAGE_COUNT; ++code)
      text.langVec[code] = item.child(LANGUAGE_NAMES[code]).text();
  }
  return texts;
}

std::string Language::getText(std::string_view key) {
  const auto item = std::ranges::find(languageVecData, key, &LanguageData::key);
  if (item == languageVecData.end()) return "_ERROR_";
  // current is -1 until a language is set, which would be out of range as an index, so English
  // stands in.
  const std::string& text = item->langVec[std::max(current, eng_lang)];
  return text.empty() ? item->langVec[eng_lang] : text;
}

std::string Language::exclaimed(std::string_view key) {
  return (current == esp_lang ? "¡" : "") + getText(key) + spaceBeforeMark() + "!";
}

std::string Language::withColon(std::string_view key) { return getText(key) + spaceBeforeMark() + ":"; }

int Language::getDeviceLanguage() {
  const auto preferred = languages();
  if (preferred.empty()) return eng_lang;
  // Only the first preference counts, by its first two letters: "de-AT" is cut to "de" and gives
  // ger_lang, 2.
  const auto known = std::ranges::find(deviceLanguages, std::string_view(preferred.front()).substr(0, 2),
                                       &DeviceLanguage::prefix);
  return known == std::end(deviceLanguages) ? eng_lang : known->code;
}
