#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Geometry.h"
#include "platform/data/Value.h"

// Numbers as the game counts them: whole ones are cut toward zero and wrap at 32 bits.
class MMath {
 public:
  // Rounds: both ends come half as often as the numbers between them. The board deals with this one.
  static int randomInt(double a, double b);
  static double randomNumber(double a, double b);  // a up to, not including, b

  static int floor(double x);  // toward zero
  static double lerp(double a, double b, double s) { return a + s * (b - a); }
  // Compares the whole part of the difference.
  static bool aproxEqual(double a, double b, double tolerance = 0.00001);
  static int dayToMS(int days);                // exact up to 24 days
  static int getNumOfPath(int n, int length);  // 0 to 99 onto 0 to length

  static double degToRad(double degrees);
  // Direction from p0 to p1; `norm` gives 0 to 360 in place of -180 to 180.
  static double getAngeBTWDeg(Point p0, Point p1, bool norm = false);
  static double getAngeBTWRad(Point p0, Point p1);
  static Point getPointOnCircle(Point centre, double degrees, double radius);
  static double getSquareDist(Point p1, Point p2);

  // Channels 0 to 1; a larger one spills into the next channel.
  static std::uint32_t percRGBtoUINT(double r = 1, double g = 1, double b = 1);

  static bool stringToBool(std::string_view text) { return text == "true"; }
  // One entry more than there are separators; what is no number is 0.
  static std::vector<int> stringToIntArr(std::string_view text, std::string_view separator = ",");
  static std::vector<int> strTo2IntArr(std::string_view text);  // two digits an entry
  // 2 * digits decimal digits, always the same for a level: they pick its characters.
  static std::string getCharIdByLvlv(int level, int digits);
  static Value clone(const Value& value) { return value.clone(); }
};
