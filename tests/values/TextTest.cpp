/*
 * Checks the helpers for text, numbers and language tags at their edges: characters of several
 * bytes, broken UTF-8, numbers beyond the range of int, and names of locales that stand for no
 * language. The random generator and the environment are shared by the whole process, so the tests
 * that use them set them first.
 */
#include <SDL_stdinc.h>
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>

#include "platform/data/Characters.h"
#include "platform/data/Languages.h"
#include "platform/data/Numbers.h"
#include "platform/data/Value.h"

namespace {

TEST(Characters, CountsCharactersNotBytes) {
  // "Grüße, " takes the places 0 to 6, "Їжак" 7 to 10, a space 11 and the sweet 12, which makes
  // 13. Asking for place 13 is allowed and gives an empty text.
  const std::string text = "Grüße, Їжак 🍬";
  EXPECT_EQ(characters::length(text), 13);
  EXPECT_EQ(characters::cut(text, 7, 4), "Їжак");
  EXPECT_EQ(characters::cut(text, 12), "🍬");
  EXPECT_EQ(characters::at(text, 2), "ü");
  EXPECT_EQ(characters::at(text, 13), "");
  EXPECT_EQ(characters::lower("ÀÇ×Ÿ ŁŐŽ İ ЇҐЖЯЁ ß"), "àç×ÿ łőž i їґжяё ß");
}

TEST(Characters, ABrokenByteIsOneCharacter) {
  using Text = std::vector<char32_t>;
  // Cut sequences, an overlong form, a surrogate and a number above U+10FFFF: each of their bytes
  // gives one U+FFFD, and the sound letter after a cut sequence is kept.
  const std::pair<std::string, Text> cases[] = {
      {"a\xC3", {'a', 0xFFFD}},
      {"\xC0\xAF", {0xFFFD, 0xFFFD}},
      {"\xED\xA0\x80", {0xFFFD, 0xFFFD, 0xFFFD}},
      {"\xF4\x90\x80\x80", {0xFFFD, 0xFFFD, 0xFFFD, 0xFFFD}},
      {"\xE2\x82z", {0xFFFD, 0xFFFD, 'z'}},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(characters::decode(text), expected);
}

TEST(Numbers, CutAndWrap) {
  // The fraction is cut first and the rest wraps at 2^32: 4294967295.9 becomes 4294967295 and then
  // -1. Infinity and NaN give 0.
  const std::pair<double, int> cases[] = {{2147483648.0, -2147483647 - 1},
                                          {-2147483649.0, 2147483647},
                                          {-0.9, 0},
                                          {4294967295.9, -1},
                                          {INFINITY, 0},
                                          {NAN, 0}};
  for (const auto& [value, expected] : cases) EXPECT_EQ(toInt(value), expected) << value;
  EXPECT_EQ(roundHalfUp(-2.5), -2);
  EXPECT_EQ(shortest(-1.5e-7), "-0.00000015");
  EXPECT_EQ(shortest(-0.0), "0");
  // The smallest double above zero must survive the way through text, although it is written
  // without an exponent.
  EXPECT_EQ(Value(shortest(5e-324)).toNumber(), 5e-324);
}

TEST(Numbers, ASeedRepeatsTheSameChances) {
  seedRandom(7);
  const double first = randomReal();
  double sum = 0;
  for (int i = 0; i < 10000; ++i) sum += randomReal();
  EXPECT_NEAR(sum / 10000, 0.5, 0.02);
  seedRandom(7);
  EXPECT_EQ(randomReal(), first);
}

TEST(Languages, AreTagsWithoutTheSystemsOwnNames) {
  using Tags = std::vector<std::string>;
  // Copied, because the pointer from getenv may not outlive a change of the variable. A LANG that
  // was not set comes back as an empty one.
  const std::string old = getenv("LANG") ? getenv("LANG") : "";
  // An SDL 2 that stands on SDL 3 does not see what setenv changes.
  SDL_setenv("LANGUAGE", "", 1);
  const std::pair<const char*, Tags> cases[] = {
      {"pt_BR.UTF-8", {"pt-BR"}}, {"uk", {"uk"}}, {"C.UTF-8", {}}, {"POSIX", {}}};
  for (const auto& [name, tags] : cases) {
    SDL_setenv("LANG", name, 1);
    EXPECT_EQ(languages(), tags) << name;
  }
  SDL_setenv("LANG", old.c_str(), 1);
}

}  // namespace
