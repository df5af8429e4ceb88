/*
 * Checks how texts are looked up, how marks are set around them and how the device's language is
 * chosen. The language and its table are static, so a test that reads texts calls initLanguage()
 * first.
 */
#include "rules/player/Language.h"

#include <gtest/gtest.h>

#include "platform/data/Languages.h"

namespace {

// Begins with a byte order mark, which the parser has to accept. The identifier A occurs twice,
// and A and a are different keys.
constexpr const char* table =
    "\xEF\xBB\xBF<LocalisedText>"
    "<textItem identifier=\"A\"><eng> One\ntwo </eng><ger></ger><dut>Een</dut></textItem>"
    "<textItem identifier=\"A\"><ger>Später</ger></textItem>"
    "<textItem identifier=\"a\"><eng>small</eng></textItem>"
    "</LocalisedText>";

TEST(LanguageTest, FindsTheTextOrTheNextBest) {
  Language::initLanguage(Language::ger_lang, XmlDocument::parse(table));
  // The German text of the first A is empty, so the English one is used, trimmed at its ends. The
  // second A is not consulted.
  EXPECT_EQ(Language::getText("A"), "One\ntwo");
  Language::languageVec[7]();
  EXPECT_EQ(Language::current, Language::dut_lang);
  EXPECT_EQ(Language::getText("A"), "Een");
  EXPECT_EQ(Language::getText("a"), "small");
  EXPECT_EQ(Language::getText("B"), "_ERROR_");
}

TEST(LanguageTest, SetsAMarkAsTheLanguageDoes) {
  const struct {
    int code;
    const char *exclaimed, *withColon;
  } cases[] = {{Language::ger_lang, "small!", "small:"},
               {Language::fra_lang, "small\u00a0!", "small\u00a0:"},
               {Language::esp_lang, "¡small!", "small:"}};
  for (const auto& [code, exclaimed, withColon] : cases) {
    // The text exists only in English, so nothing but the marks differs between the languages.
    Language::initLanguage(code, XmlDocument::parse(table));
    EXPECT_EQ(Language::exclaimed("a"), exclaimed);
    EXPECT_EQ(Language::withColon("a"), withColon);
  }
}

TEST(LanguageTest, TakesTheDevicesFirstLanguage) {
  struct Case {
    std::vector<std::string> tags;
    int code;
  };
  const Case cases[] = {{{"ru-RU", "en"}, 1}, {{"uk"}, 1}, {{"pt-BR"}, 5},   {{"nl-BE"}, 7},
                        {{"DE-de"}, 0},       {{"x"}, 0},  {{"pl", "de"}, 0}};
  // The region doesn't count, so nl-BE gives 7, the index that switched to Dutch above. Ukrainian
  // shares code 1 with Russian.
  for (const auto& [tags, code] : cases) {
    setLanguages(tags);
    EXPECT_EQ(Language::getDeviceLanguage(), code) << tags.front();
  }
  setLanguages({});
}

}  // namespace
