#pragma once
#include <map>
#include <memory>

#include "Bitmap.h"

// The letters are wide; a little narrower they stay as round and leave room for longer languages.
inline constexpr double narrowness = 0.93;

// One of the game's bitmap fonts: a texture full of white glyphs, and the description that finds them.
struct FontSheet {
  std::string texture;  // name in the atlases
  std::vector<std::string> atlases;
  std::string description;  // file name without ending
  std::string xml;
  Bitmap sheet;
  std::map<char32_t, double> advances;  // in units of the font size
  double width(std::u32string_view line) const;
};

// Draws the fonts of the game from one outline font. The first is the one of all texts.
std::vector<FontSheet> drawFonts(const fs::path& outlines);

std::u32string decoded(std::string_view utf8);
std::string encoded(char32_t character);
