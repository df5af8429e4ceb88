#pragma once
#include <functional>
#include <optional>
#include <string_view>

// Milliseconds since 1970; tests replace the source.
double now();
void setNow(std::function<double()> source);

struct LocalDate {
  int year, month, day;  // month 1 to 12
  int hour = 0, minute = 0, second = 0;
  int weekday = 0;  // 0 is Sunday
};
LocalDate localDate(double milliseconds);
double fromLocal(const LocalDate& date);
double localMidnight(double milliseconds);  // the start of that day
// "7/28/2024 18:30": month/day/year, optional time, local unless a zone follows.
std::optional<double> parseDate(std::string_view text);
