#pragma once
#include <array>
#include <string_view>
#include <vector>

#include "platform/data/Xml.h"
#include "rules/player/LanguageData.h"
#include "rules/player/TextKeys.h"

// Every text of the game, by key, in the one current language. Texts already on screen stay as they
// are when the language changes.
class Language : public TextKeys {
 public:
  static constexpr int eng_lang = 0, ukr_lang = 1, ger_lang = 2, fra_lang = 3;
  static constexpr int esp_lang = 4, por_lang = 5, ita_lang = 6, dut_lang = 7;

  static inline int current = -1;  // none yet

  static void initLanguage(int code, const XmlDocument& table);
  static std::vector<LanguageData> parseLangXML(const XmlDocument& table);
  // English where the current language has no text; "_ERROR_" for an unknown key.
  static std::string getText(std::string_view key);
  // The text with a mark after it, set as the current language sets it: "Erreur !", "¡Error!".
  static std::string exclaimed(std::string_view key);
  static std::string withColon(std::string_view key);
  // The language of the device as far as the game has it, else English.
  static int getDeviceLanguage();

  static void setEnglish() { current = eng_lang; }
  static void setUkraine() { current = ukr_lang; }
  static void setGerman() { current = ger_lang; }
  static void setFrance() { current = fra_lang; }
  static void setEspanish() { current = esp_lang; }
  static void setProtugal() { current = por_lang; }
  static void setItalian() { current = ita_lang; }
  static void setDanish() { current = dut_lang; }  // Dutch
  static constexpr std::array languageVec = {setEnglish,  setUkraine,  setGerman,  setFrance,
                                             setEspanish, setProtugal, setItalian, setDanish};
  static_assert(languageVec.size() == LANGUAGE_COUNT);

 private:
  static inline std::vector<LanguageData> languageVecData;
};
