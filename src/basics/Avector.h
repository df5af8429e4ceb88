/*
 * A vector of two components, settable from speed and direction.
 */
#pragma once
#include <cmath>

struct Avector {
  double x = 0, y = 0;
  void asSpeed(double speed, double radians) {
    x = speed * std::cos(radians);
    y = speed * std::sin(radians);
  }
};
