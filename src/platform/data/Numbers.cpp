/*
 * Converts doubles to ints and text, and draws random numbers. randomReal and seedRandom share one
 * generator, which starts from a seed of the system.
 */
#include "platform/data/Numbers.h"

#include <charconv>
#include <cmath>
#include <cstdint>
#include <random>

int toInt(double value) {
  if (!std::isfinite(value)) return 0;
  constexpr double range = 4294967296.0;
  double whole = std::fmod(std::trunc(value), range);
  // fmod keeps the sign: -1 becomes 4294967295, which the casts turn back into -1.
  if (whole < 0) whole += range;
  return static_cast<int>(static_cast<std::uint32_t>(whole));
}

// Halves go up below zero too: -2.5 gives -2.
double roundHalfUp(double value) { return std::floor(value + 0.5); }

std::string shortest(double value) {
  if (value == 0) return "0";  // also -0
  if (std::isnan(value)) return "NaN";
  char digits[400];  // the smallest numbers have some 340 digits without exponent
  const auto end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr;
  return {digits, end};
}

namespace {
std::mt19937_64& generator() {
  static std::mt19937_64 generator{std::random_device{}()};
  return generator;
}
}  // namespace

// The upper 53 bits are just what a double holds exactly, so nothing rounds up to 1.
double randomReal() { return static_cast<double>(generator()() >> 11) * 0x1p-53; }

void seedRandom(unsigned long long seed) { generator().seed(seed); }
