/*
 * Checks the conversion between moments, in milliseconds since 1970, and local dates, and the
 * reading of dates from text. Each test first sets up the time zone that its numbers rely on.
 */
#include "platform/data/Calendar.h"

#include <gtest/gtest.h>

#include "support/TimeZone.h"

namespace {

constexpr double HOUR = 3600000;

TEST(Calendar, KnowsTheLocalDayAlsoWhenTheClocksChange) {
  const TimeZone zone;
  const double noon = 1711882800000;  // 31 March 2024, 13:00 in summer time, which began at 2:00
  const LocalDate date = localDate(noon);
  EXPECT_EQ(date.day, 31);
  EXPECT_EQ(date.hour, 13);
  EXPECT_EQ(date.weekday, 0);
  // The hour from 2:00 to 3:00 is missing on this day, so 13:00 is 12 hours after midnight.
  EXPECT_EQ(noon - localMidnight(noon), 12 * HOUR);
  EXPECT_EQ(fromLocal({2024, 3, 31, 13}), noon);
  EXPECT_EQ(localDate(-1).year, 1970);
  // A moment far beyond the calendar ends in the year 9999.
  EXPECT_EQ(localDate(1e300).year, 9999);
}

TEST(Calendar, ADayThatStartsAtOneHasAStart) {
  // Here the clocks jump from 0:00 to 1:00 on the first Sunday of November, so 5 November 2017 has
  // no midnight.
  const TimeZone zone("BRT3BRST,M11.1.0/0,M2.3.0/0");
  const LocalDate start = localDate(localMidnight(fromLocal({2017, 11, 5, 15})));
  EXPECT_EQ(start.day, 5);
  EXPECT_EQ(start.hour, 1);
}

TEST(Calendar, ReadsDatesOfTheConfiguration) {
  const TimeZone zone;
  const double utc = 1722191400000;  // 28 July 2024, 18:30 UTC
  // Without a zone a text is local time, two hours ahead of UTC. A date alone means local
  // midnight, 22:00 UTC on the day before, 20.5 hours earlier than 18:30.
  const std::pair<const char*, std::optional<double>> cases[] = {
      {"7/28/2024 18:30", utc - 2 * HOUR},
      {" 07/28/2024 18:30:00 UTC ", utc},
      {"7/28/2024 20:30 GMT+0200", utc},
      {"7/28/2024 13:00 -05:30", utc},
      {"7/28/2024", utc - 20.5 * HOUR},
      {"2/30/2024", std::nullopt},
      {"28/7/2024", std::nullopt},
      {"7/28/2024 24:00", std::nullopt},
      {"7/28/2024 18:30 soon", std::nullopt},
      {"7/28", std::nullopt},
      {"", std::nullopt},
  };
  for (const auto& [text, moment] : cases) EXPECT_EQ(parseDate(text), moment) << text;
}

}  // namespace
