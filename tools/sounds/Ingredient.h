#pragma once
#include <optional>

#include "Curve.h"

// Hertz, or times the pitch of the note that is played.
struct Frequency {
  Curve curve;
  bool isRelative = false;
};

enum class FilterKind { low, high, band };

struct Filter {
  FilterKind kind;
  Frequency frequency;
};

struct Wobble {
  double rate = 0, depth = 0;  // times a second; half tones, or a share of the loudness
};

struct Ingredient;
// An instrument: ingredients that sound together.
using Voice = std::vector<Ingredient>;

// One line of a recipe: a wave, noise or a whole voice, and how it is shaped. Times are seconds.
struct Ingredient {
  enum class Source { sine, triangle, saw, square, noise, dust, voice };

  Source source = Source::sine;
  const Voice* voice = nullptr;
  Frequency pitch{{}, true};  // of dust: grains a second
  double at = 0;
  std::optional<double> length;  // else that of the note
  std::optional<double> ring;    // falls by 60 dB in this time
  std::optional<double> hold;    // stays as loud as it is until the note ends, then fades in this time
  std::optional<double> glide;   // how long pitch, filters, loudness and side move; else to the end
  double damping = 0;            // how much shorter high notes ring
  double rise = 0.0015;
  Curve volume, pan{{0}};
  std::vector<Filter> filters;
  double sharpness = 0.7;
  Wobble vibrato, flutter;
};
