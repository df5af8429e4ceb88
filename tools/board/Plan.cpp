/*
 * Turns the plan's text into levels, and throws at the first line whose number or band is wrong.
 */
#include "board/Plan.h"

#include <algorithm>
#include <array>
#include <sstream>

#include "platform/base/Errors.h"

namespace {
// In the order of Band, since a position here is turned into a Band and back.
constexpr std::array BANDS = {"easy", "normal", "hard", "hardest"};
}

Plan parsePlan(const std::string& text) {
  Plan plan;
  std::istringstream lines(text);
  std::string line;
  std::getline(lines, line);
  while (std::getline(lines, line)) {
    // The number expected follows from the lines read so far, so a gap or a double line throws.
    PlannedLevel level{.num = int(plan.size()) + 1};
    std::istringstream fields(line);
    std::string num, band;
    for (std::string* field : {&num, &level.hill, &level.idea, &level.outline, &band})
      std::getline(fields, *field, '\t');
    const auto known = std::find(BANDS.begin(), BANDS.end(), band);
    if (num != std::to_string(level.num) || known == BANDS.end())
      throw Error("The plan has no good line for level " + std::to_string(level.num));
    level.band = Band(known - BANDS.begin());
    plan.push_back(level);
  }
  return plan;
}

std::string nameOf(Band band) { return BANDS[int(band)]; }
