#pragma once
#include <string>
#include <string_view>
#include <vector>

// Text is UTF-8; these count characters, not bytes.
namespace characters {
std::size_t length(std::string_view text);
std::string cut(std::string_view text, std::size_t from, std::size_t count = std::string::npos);
std::string at(std::string_view text, std::size_t index);  // empty outside
std::string lower(std::string_view text);                  // Latin and Cyrillic
std::vector<char32_t> decode(std::string_view text);       // a broken byte reads as U+FFFD
std::string encode(char32_t character);
}  // namespace characters
