#pragma once
#include <array>

#include "Fonts.h"
#include "Report.h"
#include "rules/player/LanguageNames.h"

// One text of the game in all languages, and the room it has.
struct Text {
  Place place;
  std::string key;
  int minLines = 1, maxLines = 99;
  double width = 0, size = 0;  // of the place where it is shown, and of the letters; 0: any
  bool isSqueezed = true;      // by the game, where it is too wide
  std::string on;              // picture or movie of the menu library that it stands on
  std::array<std::string, LANGUAGE_NAMES.size()> in;
};

// All texts of a folder; docs/assets.md tells their form.
std::vector<Text> readTexts(const fs::path& folder, Report& report);
// The widest of its lines, at size 1.
double widest(const std::string& text, const FontSheet& font);
void checkTexts(const std::vector<Text>& texts, const FontSheet& font, Report& report);
// Every text that the lessons name must be there.
void checkLessons(const fs::path& file, const std::vector<Text>& texts, Report& report);
std::string describeTexts(const std::vector<Text>& texts);
