#pragma once
#include <cstdlib>
#include <ctime>

// The local time of Central Europe, or of other rules, for as long as it lives.
class TimeZone {
 public:
  explicit TimeZone(const char* rules = "CET-1CEST,M3.5.0,M10.5.0/3") {
    setenv("TZ", rules, 1);
    tzset();
  }
  ~TimeZone() {
    unsetenv("TZ");
    tzset();
  }
  TimeZone(const TimeZone&) = delete;
};
