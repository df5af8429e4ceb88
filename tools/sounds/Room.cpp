/*
 * Adds an echo made of eight delays that feed each other. Each sample sent loses its lowest bass,
 * is smeared by four short delays in a row, and enters the walls of its side. What the walls
 * return is added to the output and mixed back into all of them, a little weaker each time.
 */
#include "Room.h"

#include <algorithm>
#include <cmath>

namespace {

class Delay {
 public:
  // At least one sample, so that there is always an oldest one.
  explicit Delay(double length) : memory_(std::max<std::size_t>(1, std::size_t(length))) {}
  float oldest() const { return memory_[at_]; }
  void push(float value) {
    // Overwrites what oldest() returns, so that has to be read first.
    memory_[at_] = value;
    if (++at_ == memory_.size()) at_ = 0;
  }
  double length() const { return double(memory_.size()); }

 private:
  std::vector<float> memory_;
  std::size_t at_ = 0;
};

// Smears a sound in time without colouring it.
class Smear {
 public:
  explicit Smear(double length) : delay_(length) {}
  float run(float in) {
    constexpr float share = 0.65f;
    // The same share is taken from the input and given back at the output with opposite sign,
    // which leaves every frequency equally strong.
    const float old = delay_.oldest(), kept = in - share * old;
    delay_.push(kept);
    return old + share * kept;
  }

 private:
  Delay delay_;
};

// A wall: sends back what it gets, later, softer and duller.
struct Wall {
  Delay delay;
  float strength, dull = 0;
};

constexpr std::array wallLengths{1433, 1601, 1867, 2053,
                                 2251, 2399, 2617, 2797};  // samples, no common factors
constexpr std::array<std::array<int, 4>, 2> smearLengths{{{113, 163, 379, 277}, {127, 151, 353, 307}}};
constexpr float brightness = 0.65f, lowCut = 0.02f;

}  // namespace

void addRoom(Sound& out, const Sound& sent, double seconds) {
  const double size = std::clamp(0.35 + 0.4 * seconds, 0.4, 1.2);
  std::vector<Wall> walls;
  for (const int length : wallLengths) {
    Delay delay(length * size);
    // Makes each wall lose 60 dB in `seconds`, whatever its length. A delay of a tenth of that
    // time gets 0.001^0.1, about 0.5, and ten passes come to 0.001.
    const auto strength = float(std::pow(0.001, delay.length() / (seconds * sampleRate)));
    walls.push_back({std::move(delay), strength});
  }
  std::array<std::vector<Smear>, 2> smears;
  for (int side : {0, 1})
    for (const int length : smearLengths[side]) smears[side].emplace_back(length * size);

  std::array<float, 2> low{};
  for (std::size_t i = 0; i < out.length(); ++i) {
    std::array<float, 2> in{};
    for (int side : {0, 1}) {
      const float given = i < sent.length() ? sent.sides[side][i] : 0;
      low[side] += lowCut * (given - low[side]);  // no boom
      in[side] = given - low[side];
      for (Smear& smear : smears[side]) in[side] = smear.run(in[side]);
    }
    float sum = 0;
    for (Wall& wall : walls) {
      wall.dull += brightness * (wall.delay.oldest() - wall.dull);
      sum += wall.dull;
    }
    // Every wall hears all the others.
    const float shared = sum * 2 / float(walls.size());
    for (std::size_t w = 0; w < walls.size(); ++w) {
      const int side = w % 2;
      out.sides[side][i] += (w % 4 < 2 ? 0.5f : -0.5f) * walls[w].dull;
      // Taking off a quarter of the sum of all eight mirrors the values without changing their
      // total energy, so only strength and dullness let the echo die.
      walls[w].delay.push(in[side] + (walls[w].dull - shared) * walls[w].strength);
    }
  }
}
