#pragma once
#include <algorithm>
#include <cmath>
#include <vector>

// A value that may move: it reaches each of its points in equal parts of the time.
struct Curve {
  std::vector<double> points{1};

  bool isStill() const { return points.size() == 1; }
  // `at` runs from 0 to 1 and stays at 1.
  double linear(double at) const {
    return between(at, [](double from, double to, double part) { return from + (to - from) * part; });
  }
  // As the ear hears pitches: equal ratios in equal times.
  double even(double at) const {
    return between(at, [](double from, double to, double part) { return from * std::pow(to / from, part); });
  }

 private:
  template <class Mix>
  double between(double at, Mix mix) const {
    if (isStill()) return points[0];
    const double place = std::clamp(at, 0.0, 1.0) * double(points.size() - 1);
    const auto from = std::min(std::size_t(place), points.size() - 2);
    return mix(points[from], points[from + 1], place - double(from));
  }
};
