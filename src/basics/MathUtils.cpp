/*
 * Random integers and plane geometry, with no state of its own.
 */
#include "basics/MathUtils.h"

#include <cmath>
#include <numbers>

#include "platform/data/Numbers.h"

int MathUtils::getRandom(int from, int to) { return toInt(from + (to + 1.0 - from) * randomReal()); }

double MathUtils::getDistance(double x1, double y1, double x2, double y2) {
  return std::hypot(x2 - x1, y2 - y1);
}

double MathUtils::getAngle(double x1, double y1, double x2, double y2) {
  if (x1 == x2 && y1 == y2) return 90;
  // atan2 gives -180 to 180, so -90, a first point with the smaller y, becomes 270.
  const double degrees = std::atan2(y1 - y2, x1 - x2) * 180 / std::numbers::pi;
  return degrees < 0 ? degrees + 360 : degrees;
}
