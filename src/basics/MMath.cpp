/*
 * Supplies the game's arithmetic: random draws, angles and distances, colour packing and the
 * parsing of number lists. Computed whole results go through toInt, and both list parsers read
 * their entries with readInt.
 */
#include "basics/MMath.h"

#include <charconv>
#include <cmath>
#include <numbers>

#include "platform/data/Numbers.h"

namespace {
// from_chars rejects a leading blank or plus sign and values beyond int, and leftover characters
// fail the end test; such text goes to Value's conversion instead.
int readInt(std::string_view text) {
  int value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  const bool isPlain = error == std::errc() && end == text.data() + text.size();
  return isPlain ? value : Value(text).toInt();
}
}  // namespace

// From 0 to 2, a scaled draw below 0.5 gives 0, one from 1.5 gives 2 and the rest give 1: chances
// of a quarter, a quarter and a half.
int MMath::randomInt(double a, double b) { return toInt(roundHalfUp(randomReal() * (b - a)) + a); }

double MMath::randomNumber(double a, double b) { return a + randomReal() * (b - a); }

int MMath::floor(double x) { return toInt(x); }

bool MMath::aproxEqual(double a, double b, double tolerance) {
  // The cut comes before the comparison: by default 5 and 5.9 count as equal, 5 and 6 do not.
  return std::abs(static_cast<double>(toInt(b - a))) <= tolerance;
}

// 24 days give 2,073,600,000; 25 would give 2,160,000,000, which is beyond a signed 32-bit number.
int MMath::dayToMS(int days) { return toInt(days * 86'400'000.0); }

// With n = 50 and length = 200 this is 10000 / 99, cut to 101.
int MMath::getNumOfPath(int n, int length) { return toInt(static_cast<double>(length) * n / 99); }

double MMath::degToRad(double degrees) { return degrees * std::numbers::pi / 180; }

double MMath::getAngeBTWDeg(Point p0, Point p1, bool norm) {
  const double degrees = getAngeBTWRad(p0, p1) * 180 / std::numbers::pi;
  return norm && degrees < 0 ? degrees + 360 : degrees;
}

double MMath::getAngeBTWRad(Point p0, Point p1) { return std::atan2(p1.y - p0.y, p1.x - p0.x); }

Point MMath::getPointOnCircle(Point centre, double degrees, double radius) {
  const double angle = degToRad(degrees);
  return {centre.x + radius * std::cos(angle), centre.y + radius * std::sin(angle)};
}

double MMath::getSquareDist(Point p1, Point p2) {
  return (p1.x - p2.x) * (p1.x - p2.x) + (p1.y - p2.y) * (p1.y - p2.y);
}

std::uint32_t MMath::percRGBtoUINT(double r, double g, double b) {
  const auto channel = [](double part) { return static_cast<std::uint32_t>(toInt(part * 255)); };
  return channel(r) << 16 | channel(g) << 8 | channel(b);
}

std::vector<int> MMath::stringToIntArr(std::string_view text, std::string_view separator) {
  std::vector<int> numbers;
  while (true) {
    // An empty separator makes the whole text one entry; the result holds at least one number.
    const auto end = separator.empty() ? text.npos : text.find(separator);
    numbers.push_back(readInt(text.substr(0, end)));
    if (end == text.npos) return numbers;
    text.remove_prefix(end + separator.size());
  }
}

std::vector<int> MMath::strTo2IntArr(std::string_view text) {
  std::vector<int> numbers;
  // An odd length leaves a last entry of one character: "12345" gives 12, 34 and 5.
  for (std::size_t i = 0; i < text.size(); i += 2) numbers.push_back(readInt(text.substr(i, 2)));
  return numbers;
}

std::string MMath::getCharIdByLvlv(int level, int digits) {
  const std::size_t length = 2 * static_cast<std::size_t>(std::max(digits, 0));
  if (level < 1) return std::string(length, '0');
  // Level 1 has the logarithm 0.693147..., so three digits give "693147". A fraction shorter than
  // the wanted length is repeated until it is long enough.
  const std::string logarithm = shortest(std::log(level + 1.0));
  const std::string fraction = logarithm.substr(logarithm.find('.') + 1);
  std::string id;
  while (id.size() < length) id += fraction;
  return id.substr(0, length);
}
