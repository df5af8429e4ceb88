#pragma once
#include <array>
#include <string>

#include "rules/player/LanguageNames.h"

struct LanguageData {
  std::string key;
  std::array<std::string, LANGUAGE_COUNT> langVec;  // by language code; empty where the table has no text
};
