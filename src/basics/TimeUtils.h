#pragma once

class TimeUtils {
 public:
  // Calendar days between two moments (ms since 1970) in local time; 0 within one day.
  static double getDaysBetween(double earlier, double later);
};
