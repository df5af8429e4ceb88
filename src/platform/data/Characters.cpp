/*
 * Reads UTF-8 one character at a time and writes it back. Counting, cutting, lowering and decoding
 * all go through take, so they agree on what one character is, even in broken text. Each call of
 * take removes at least one byte, which ends the loops, but it needs a text that isn't empty.
 */
#include "platform/data/Characters.h"

#include <algorithm>

namespace characters {

namespace {

constexpr char32_t BROKEN = 0xFFFD;

// Takes one character off the front; a byte that begins none counts as one broken character.
char32_t take(std::string_view& text) {
  const auto byte = [&text](std::size_t i) { return static_cast<unsigned char>(text[i]); };
  const unsigned char first = byte(0);
  // 0 marks a byte that can't begin a character: a continuation byte, 0xC0 and 0xC1, which could
  // only begin overlong forms, or one past the range of Unicode.
  const std::size_t length = first < 0x80   ? 1
                             : first < 0xC2 ? 0
                             : first < 0xE0 ? 2
                             : first < 0xF0 ? 3
                             : first < 0xF5 ? 4
                                            : 0;
  // The mask keeps the payload of the first byte: 0xC3 & 0x1F is 3, and a following 0xA9 makes it
  // 3 << 6 | 0x29 = 0xE9.
  char32_t character = length == 1 ? first : first & (0x7F >> length);
  bool isWhole = length > 0 && length <= text.size();
  for (std::size_t i = 1; isWhole && i < length; ++i) {
    isWhole = (byte(i) & 0xC0) == 0x80;
    character = character << 6 | (byte(i) & 0x3F);
  }
  const bool isOverlong = (length == 3 && character < 0x800) || (length == 4 && character < 0x10000);
  const bool isSurrogate = character >= 0xD800 && character < 0xE000;
  if (!isWhole || isOverlong || isSurrogate || character > 0x10FFFF) {
    // Only one byte goes, so a sound character right behind a broken start is still found.
    text.remove_prefix(1);
    return BROKEN;
  }
  text.remove_prefix(length);
  return character;
}

char32_t lower(char32_t c) {
  // 0xD7 is the multiplication sign, in the midst of the capitals.
  if ((c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE && c != 0xD7) || (c >= 0x410 && c <= 0x42F))
    return c + 32;
  if (c >= 0x400 && c <= 0x40F) return c + 80;
  // Must come before the pairs, which would make it 0x131, the i without a dot.
  if (c == 0x130) return 'i';
  if (c == 0x178) return 0xFF;
  if (c == 0x4C0) return 0x4CF;
  // Blocks of pairs, capital first: the capital is odd in three of them, else even.
  const bool hasOddCapitals =
      (c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17E) || (c >= 0x4C1 && c <= 0x4CE);
  // 0x139 becomes 0x13A, while the even 0x13A stays as it is.
  if (hasOddCapitals) return c + c % 2;
  const bool hasEvenCapitals = (c >= 0x100 && c <= 0x137) || (c >= 0x14A && c <= 0x177) ||
                               (c >= 0x460 && c <= 0x481) || (c >= 0x48A && c <= 0x4BF) ||
                               (c >= 0x4D0 && c <= 0x52F);
  return hasEvenCapitals ? c | 1 : c;
}

}  // namespace

std::size_t length(std::string_view text) {
  std::size_t count = 0;
  for (; !text.empty(); ++count) take(text);
  return count;
}

// The first loop drops what stands before the piece, the second finds what stands behind it; a
// start past the end gives an empty text.
std::string cut(std::string_view text, std::size_t from, std::size_t count) {
  for (; from > 0 && !text.empty(); --from) take(text);
  std::string_view rest = text;
  for (; count > 0 && !rest.empty(); --count) take(rest);
  return std::string(text.substr(0, text.size() - rest.size()));
}

std::string at(std::string_view text, std::size_t index) { return cut(text, index, 1); }

std::string lower(std::string_view text) {
  std::string result;
  result.reserve(text.size());
  while (!text.empty()) result += encode(lower(take(text)));
  return result;
}

std::vector<char32_t> decode(std::string_view text) {
  std::vector<char32_t> result;
  result.reserve(text.size());
  while (!text.empty()) result.push_back(take(text));
  return result;
}

std::string encode(char32_t c) {
  const auto tail = [c](int shift) { return static_cast<char>(0x80 | (c >> shift & 0x3F)); };
  if (c < 0x80) return {static_cast<char>(c)};
  if (c < 0x800) return {static_cast<char>(0xC0 | c >> 6), tail(0)};
  if (c < 0x10000) return {static_cast<char>(0xE0 | c >> 12), tail(6), tail(0)};
  return {static_cast<char>(0xF0 | c >> 18), tail(12), tail(6), tail(0)};
}

}  // namespace characters
