#pragma once
#include <array>

#include "Fonts.h"
#include "Report.h"

inline constexpr std::array<const char*, 8> languages{"eng", "ukr", "ger", "fra", "esp", "por", "ita", "dut"};

// One text of the game in all languages, and the room it has.
struct Text {
  Place place;
  std::string key;
  int minLines = 1, maxLines = 99;
  double width = 0, size = 0;  // of the place where it is shown, and of the letters; 0: any
  std::array<std::string, languages.size()> in;
};

// All texts of a folder; docs/assets.md tells their form.
std::vector<Text> readTexts(const fs::path& folder, Report& report);
// How much the game has to squeeze a text to fit its place: 1 is not at all.
double squeeze(const Text& text, const std::string& words, const FontSheet& font);
void checkTexts(const std::vector<Text>& texts, const FontSheet& font, Report& report);
std::string describeTexts(const std::vector<Text>& texts);
