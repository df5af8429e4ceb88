#include "basics/TimeUtils.h"

#include <gtest/gtest.h>

#include "platform/data/Calendar.h"
#include "support/TimeZone.h"

namespace {

TEST(TimeUtilsTest, CountsMidnightsNotHours) {
  const TimeZone zone;
  struct Case {
    LocalDate earlier, later;
    double days;
  };
  const Case cases[] = {
      {{2025, 3, 29, 23, 50}, {2025, 3, 30, 0, 10}, 1},  // 20 minutes
      {{2025, 3, 30, 0, 10}, {2025, 3, 30, 22, 0}, 0},
      {{2025, 3, 30, 0, 10}, {2025, 3, 31, 0, 5}, 1},    // a day of 23 hours
      {{2025, 10, 26, 0, 10}, {2025, 10, 27, 0, 5}, 1},  // a day of 25 hours
      {{2025, 12, 29, 12}, {2026, 1, 5, 8}, 7},
      {{2025, 6, 3, 12}, {2025, 6, 2, 12}, -1},  // back from Tuesday to Monday
      {{2025, 6, 1, 12}, {2025, 5, 31, 12}, 1},  // back from Sunday to Saturday: a later weekday
  };
  for (const auto& [earlier, later, days] : cases)
    EXPECT_EQ(TimeUtils::getDaysBetween(fromLocal(earlier), fromLocal(later)), days)
        << later.year << '-' << later.month << '-' << later.day;
}

}  // namespace
