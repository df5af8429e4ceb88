#pragma once
#include <array>

// The game's languages by their codes, as the texts name them. The builder of the content reads this list
// too, and the other tables of languages do not compile until they are as long.
inline constexpr std::array LANGUAGE_NAMES = {"eng", "ukr", "ger", "fra", "esp", "por", "ita", "dut"};
inline constexpr int LANGUAGE_COUNT = LANGUAGE_NAMES.size();
