/*
 * Reads names of notes and converts keys to frequencies.
 */
#include "Pitch.h"

#include <cctype>
#include <cmath>

std::optional<int> toneAt(const std::string& text, std::size_t& at) {
  constexpr int tones[] = {9, 11, 0, 2, 4, 5, 7};
  const char letter = at < text.size() ? char(std::tolower(static_cast<unsigned char>(text[at]))) : char(0);
  if (letter < 'a' || letter > 'g') return {};
  int tone = tones[letter - 'a'];
  ++at;
  if (at < text.size() && text[at] == '#')
    ++tone, ++at;
  else if (at < text.size() && text[at] == 'b')
    --tone, ++at;
  // Keeps a flat C in range: 0 - 1 + 12 is 11.
  return (tone + 12) % 12;
}

std::optional<int> keyOf(const std::string& name) {
  std::size_t at = 0;
  const auto tone = toneAt(name, at);
  if (!tone || at + 1 != name.size() || !std::isdigit(static_cast<unsigned char>(name[at]))) return {};
  // For "c4", 12 * (4 + 1) + 0 is 60.
  return 12 * (name[at] - '0' + 1) + *tone;
}

// Key 69 is 440 Hz, and 12 keys more double it.
double hertz(double key) { return 440 * std::exp2((key - 69) / 12); }
