#pragma once
#include <optional>
#include <string>

// "c4", "f#5", "eb3": the number of its key, 60 for the middle C; none for anything else.
std::optional<int> keyOf(const std::string& name);
// "C", "f#", "Eb" at the start of a text: 0 to 11; moves `at` behind it.
std::optional<int> toneAt(const std::string& text, std::size_t& at);
double hertz(double key);
