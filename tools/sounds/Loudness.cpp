/*
 * Measures sounds in decibels: the energy of the loudest stretch as the ear weighs it, and the
 * peak between the samples. Loudness runs each side through its own filters and adds up the energy
 * of both. The peak is found by interpolating at quarter steps.
 */
#include "Loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// The ear hears treble louder and bass softer: two filters of ITU-R BS.1770 at 48 kHz.
class Ear {
 public:
  double hear(double in) { return bass_.run(treble_.run(in)); }

 private:
  struct Stage {
    double b0, b1, b2, a1, a2, first = 0, second = 0;
    double run(double in) {
      const double out = b0 * in + first;
      first = b1 * in - a1 * out + second;
      second = b2 * in - a2 * out;
      return out;
    }
  };
  Stage treble_{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
  Stage bass_{1, -2, 1, -1.99004745483398, 0.99007225036621};
};

}  // namespace

// The floor makes silence -200 dB instead of minus infinity.
double decibels(double factor) { return 20 * std::log10(std::max(factor, 1e-10)); }
double factor(double decibels) { return std::pow(10, decibels / 20); }

double loudness(const Sound& sound, double seconds) {
  const std::size_t window = samples(seconds);
  std::vector<double> energy(sound.length() + 1);
  for (const auto& side : sound.sides) {
    Ear ear;
    double sum = 0;
    for (std::size_t i = 0; i < side.size(); ++i) {
      const double heard = ear.hear(side[i]);
      // A running total of both sides, so the energy of a window is the difference of two entries.
      // Entry 0 stays 0 and serves windows that would begin before the sound.
      energy[i + 1] += sum += heard * heard;
    }
  }
  double most = 0;
  for (std::size_t i = 0; i < energy.size(); ++i)
    most = std::max(most, energy[i] - energy[i < window ? 0 : i - window]);
  return -0.691 + decibels(std::sqrt(most / double(window)));
}

double truePeak(const Sound& sound) {
  constexpr int between = 4, reach = 12;
  std::array<std::array<double, 2 * reach>, between> weights;
  for (int part = 0; part < between; ++part)
    for (int i = 0; i < 2 * reach; ++i) {
      // A sinc under a window that falls to zero at `reach`. For part 0 it is 1 at i = 11 and
      // practically 0 elsewhere, which is the sample itself.
      const double x = std::numbers::pi * (i - reach + 1 - double(part) / between);
      weights[part][i] = (x == 0 ? 1 : std::sin(x) / x) * (0.5 + 0.5 * std::cos(x / reach));
    }
  double peak = 0;
  for (const auto& side : sound.sides)
    for (std::size_t i = 0; i + 2 * reach <= side.size(); ++i) {
      // Only around loud samples can the curve rise above them.
      if (std::abs(side[i + reach - 1]) < 0.5 * peak) continue;
      for (const auto& weight : weights) {
        double value = 0;
        for (int w = 0; w < 2 * reach; ++w) value += weight[w] * side[i + w];
        peak = std::max(peak, std::abs(value));
      }
    }
  return decibels(peak);
}
