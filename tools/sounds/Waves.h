#pragma once
#include <array>
#include <cmath>
#include <cstdint>
#include <numbers>

// One round of each wave while its phase goes from 0 to 1; they begin at zero and rise.
// `step` is how far the phase moves with a sample.

inline float sine(double phase) {
  constexpr int size = 4096;
  static const auto table = [] {
    std::array<float, size + 2> values;
    for (int i = 0; i < size + 2; ++i) values[i] = float(std::sin(2 * std::numbers::pi * i / size));
    return values;
  }();
  const double place = phase * size;
  const int i = int(place);
  return table[i] + float(place - i) * (table[i + 1] - table[i]);
}

inline float triangle(double phase) {
  const double turned = phase < 0.75 ? phase + 0.25 : phase - 0.75;
  return float(1 - 4 * std::abs(turned - 0.5));
}

// Rounds off a jump at phase 0, which would ring false.
inline float roundedJump(double phase, double step) {
  if (phase < step) return float(-(1 - phase / step) * (1 - phase / step));
  if (phase > 1 - step) return float((1 - (1 - phase) / step) * (1 - (1 - phase) / step));
  return 0;
}

inline float saw(double phase, double step) {
  const double turned = phase < 0.5 ? phase + 0.5 : phase - 0.5;
  return float(2 * turned - 1) - roundedJump(turned, step);
}

inline float square(double phase, double step) {
  const double half = phase < 0.5 ? phase + 0.5 : phase - 0.5;
  return (phase < 0.5 ? 1.0f : -1.0f) + roundedJump(phase, step) - roundedJump(half, step);
}

// From 0 to 1 without a corner, for fades.
inline float smooth(double part) { return float(part * part * (3 - 2 * part)); }

// Even random numbers from -1 to 1, the same ones for the same seed.
class Random {
 public:
  explicit Random(std::uint32_t seed) : state_(seed * 2654435761u | 1) { next(); }
  float next() {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return float(std::int32_t(state_)) * 0x1p-31f;
  }

 private:
  std::uint32_t state_;
};
