#pragma once
#include <array>
#include <string>

struct LanguageData {
  std::string key;
  std::array<std::string, 8> langVec;  // by language code; empty where the table has no text
};
