#pragma once
#include <span>
#include <string>

// The numbers with commas between them.
inline std::string joined(std::span<const int> numbers) {
  std::string text;
  for (const int number : numbers) {
    if (!text.empty()) text += ',';
    text += std::to_string(number);
  }
  return text;
}
