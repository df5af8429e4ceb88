/*
 * Converts between milliseconds since 1970 and the fields of the local calendar, and reads dates
 * from text. The current time comes from the source given to setNow, or from the system clock
 * while there is none. parseDate lets a Scanner take the fields, then goes through fromLocal, or
 * through plain UTC arithmetic when a zone follows.
 */
#include "platform/data/Calendar.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>

namespace {

std::function<double()>& nowSource() {
  static std::function<double()> source;
  return source;
}

// The calendar of the system has no answer far beyond these: the years 1 and 9999.
constexpr double EARLIEST = -62135596800000, LATEST = 253402000000000;

// Takes numbers and marks off the front of a text; `isGood` tells whether all of them were there.
struct Scanner {
  std::string_view rest;
  bool isGood = true;

  bool skip(std::string_view mark) {
    if (!rest.starts_with(mark)) return false;
    rest.remove_prefix(mark.size());
    return true;
  }
  // The mark is tried even after an earlier failure, and a success here can't repair that failure.
  void need(std::string_view mark) { isGood = skip(mark) && isGood; }
  void blanks() {
    while (skip(" ")) continue;
  }
  // Without digits, or with too many for an int, from_chars leaves the -1, which is below each
  // lowest bound used here and so fails the check.
  int number(int lowest, int highest) {
    int number = -1;
    const auto end = std::from_chars(rest.data(), rest.data() + rest.size(), number).ptr;
    rest.remove_prefix(static_cast<std::size_t>(end - rest.data()));
    isGood = isGood && number >= lowest && number <= highest;
    return number;
  }
};

}  // namespace

double now() {
  if (nowSource()) return nowSource()();
  using namespace std::chrono;
  return static_cast<double>(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

void setNow(std::function<double()> source) { nowSource() = std::move(source); }

LocalDate localDate(double milliseconds) {
  const double known = std::isnan(milliseconds) ? 0 : std::clamp(milliseconds, EARLIEST, LATEST);
  // Rounding down, not toward zero, puts -1 ms into the second before 1970 instead of the first
  // one after.
  const auto seconds = static_cast<std::time_t>(std::floor(known / 1000));
  std::tm parts{};
  localtime_r(&seconds, &parts);
  return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour,
          parts.tm_min,         parts.tm_sec,     parts.tm_wday};
}

double fromLocal(const LocalDate& date) {
  std::tm parts{};
  parts.tm_year = date.year - 1900;
  parts.tm_mon = date.month - 1;
  parts.tm_mday = date.day;
  parts.tm_hour = date.hour;
  parts.tm_min = date.minute;
  parts.tm_sec = date.second;
  // Lets mktime find out whether summer time holds at that moment.
  parts.tm_isdst = -1;
  return static_cast<double>(std::mktime(&parts)) * 1000;
}

double localMidnight(double milliseconds) {
  const LocalDate date = localDate(milliseconds);
  double midnight = fromLocal({date.year, date.month, date.day});
  // Where summer time begins at midnight, the day starts at one o'clock.
  if (localDate(midnight).day != date.day) midnight = fromLocal({date.year, date.month, date.day, 1});
  return midnight;
}

std::optional<double> parseDate(std::string_view text) {
  Scanner scan{text};
  LocalDate date{};
  scan.blanks();
  date.month = scan.number(1, 12);
  scan.need("/");
  date.day = scan.number(1, 31);
  scan.need("/");
  date.year = scan.number(1, 9999);
  scan.blanks();
  if (!scan.rest.empty() && scan.rest.front() >= '0' && scan.rest.front() <= '9') {
    date.hour = scan.number(0, 23);
    scan.need(":");
    date.minute = scan.number(0, 59);
    if (scan.skip(":")) date.second = scan.number(0, 59);
    scan.blanks();
  }
  // "UTC", "GMT", "+0200", "GMT+02:00"
  bool hasZone = scan.skip("UTC") || scan.skip("GMT") || scan.skip("Z");
  int minutesEast = 0;
  if (const int sign = scan.skip("+") ? 1 : scan.skip("-") ? -1 : 0) {
    hasZone = true;
    const int zone = scan.number(0, 1459);
    // "+0200" is read as 200 and gives 200 / 100 * 60 + 0 = 120 minutes; "+02:00" is read as 2,
    // then 0, and gives 120 too.
    minutesEast = sign * (scan.skip(":") ? zone * 60 + scan.number(0, 59) : zone / 100 * 60 + zone % 100);
  }
  scan.blanks();

  using namespace std::chrono;
  const year_month_day day{year(date.year), month(static_cast<unsigned>(date.month)),
                           std::chrono::day(static_cast<unsigned>(date.day))};
  // The calendar check refuses 2/30, which mktime would silently turn into a day in March.
  if (!scan.isGood || !scan.rest.empty() || !day.ok()) return std::nullopt;
  if (!hasZone) return fromLocal(date);
  // East of Greenwich the clock is ahead, so the offset is subtracted: 18:30 +0200 is 16:30 UTC.
  const auto moment =
      sys_days(day) + hours(date.hour) + minutes(date.minute - minutesEast) + seconds(date.second);
  return static_cast<double>(milliseconds(moment.time_since_epoch()).count());
}
