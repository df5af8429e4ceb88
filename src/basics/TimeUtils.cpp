#include "basics/TimeUtils.h"

#include "platform/data/Calendar.h"
#include "platform/data/Numbers.h"

double TimeUtils::getDaysBetween(double earlier, double later) {
  // Rounded: a day has 23 or 25 hours when the clocks change.
  const double days = roundHalfUp((localMidnight(later) - localMidnight(earlier)) / 86'400'000);
  // A clock that was set back still brings the next weekday's bonus.
  if (days < 1 && localDate(later).weekday > localDate(earlier).weekday) return 1;
  return days;
}
