/*
 * Holds stereo samples as two vectors and turns seconds into sample counts at one fixed rate.
 */
#pragma once
#include <array>
#include <cstddef>
#include <vector>

constexpr int sampleRate = 48000;

// Adding 0.5 rounds to the nearest sample: 0.002 s gives 96. The result is unsigned, so the time
// must not be negative.
inline std::size_t samples(double seconds) { return std::size_t(seconds * sampleRate + 0.5); }

// Samples of the left and the right side; 1 is full scale.
struct Sound {
  explicit Sound(std::size_t length) : sides{std::vector<float>(length), std::vector<float>(length)} {}
  std::size_t length() const { return sides[0].size(); }
  void resize(std::size_t length) {
    for (auto& side : sides) side.resize(length);
  }
  void scale(double factor) {
    for (auto& side : sides)
      for (float& sample : side) sample *= float(factor);
  }

  std::array<std::vector<float>, 2> sides;
};
