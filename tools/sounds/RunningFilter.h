/*
 * Filters a signal sample by sample through two stored states. tune() has to come before the first
 * run(), since the coefficients start at 0. Later calls change only coefficients and leave the
 * states alone, so the frequency can move mid-sound.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

#include "Ingredient.h"
#include "Sound.h"

// A filter of second order that stays calm while its frequency moves.
class RunningFilter {
 public:
  explicit RunningFilter(FilterKind kind) : kind_(kind) {}

  void tune(double frequency, double sharpness) {
    const double highest = 0.45 * sampleRate;
    // The clamp stays below half the sample rate, where the tangent would grow without bound.
    const double g = std::tan(std::numbers::pi * std::clamp(frequency, 20.0, highest) / sampleRate);
    damping_ = float(1 / sharpness);
    a_ = float(1 / (1 + g * (g + damping_)));
    b_ = float(g) * a_;
    c_ = float(g) * b_;
  }

  float run(float in) {
    const float high = in - second_, band = a_ * first_ + b_ * high, low = second_ + b_ * first_ + c_ * high;
    first_ = 2 * band - first_;
    second_ = 2 * low - second_;
    if (kind_ == FilterKind::low) return low;
    return kind_ == FilterKind::band ? damping_ * band : in - damping_ * band - low;
  }

 private:
  FilterKind kind_;
  float damping_ = 1, a_ = 0, b_ = 0, c_ = 0, first_ = 0, second_ = 0;
};
