#pragma once

class MathUtils {
 public:
  // Every number from `from` to `to` equally often, while `from` is not negative.
  static int getRandom(int from, int to);
  static int getRandomInt(int from, int to) { return getRandom(from, to); }
  static double getDistance(double x1, double y1, double x2, double y2);
  // Direction from the second point to the first, 0 to 360; 90 for equal points.
  static double getAngle(double x1, double y1, double x2, double y2);
};
