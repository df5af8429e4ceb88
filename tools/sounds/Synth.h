#pragma once
#include <cstdint>

#include "Ingredient.h"
#include "Sound.h"

constexpr double middleC = 261.6256;

struct Note {
  Curve pitch{{middleC}};  // Hertz
  double glide = 1;        // how long the pitch moves
  double at = 0, length = 1, volume = 1, pan = 0;
  double room = 0;           // how much of it is sent into the room
  double longestRing = 100;  // what is struck and would ring longer is damped
};

// Plays ingredients into a sound, and into what is sent into the room. What lies behind the end is left out.
class Synth {
 public:
  Synth(Sound& out, Sound& sent) : out_(out), sent_(sent) {}
  void play(const Ingredient& ingredient, const Note& note);
  void play(const Voice& voice, const Note& note);

 private:
  void playWave(const Ingredient& ingredient, const Note& note);

  Sound &out_, &sent_;
  std::uint32_t seed_ = 1;  // no two noises are alike
};
