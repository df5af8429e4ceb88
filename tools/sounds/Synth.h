#pragma once
#include <cstdint>

#include "Layer.h"
#include "Sound.h"

constexpr double middleC = 261.6256;

struct Note {
  Curve pitch{{middleC}};  // Hertz
  double glide = 1;        // how long the pitch moves
  double at = 0, length = 1, volume = 1, pan = 0;
};

// Plays layers into a sound. What lies behind its end is left out.
class Synth {
 public:
  explicit Synth(Sound& out) : out_(out) {}
  void play(const Layer& layer, const Note& note);
  void play(const Voice& voice, const Note& note);

 private:
  void playWave(const Layer& layer, const Note& note);

  Sound& out_;
  std::uint32_t seed_ = 1;  // no two noises are alike
};
