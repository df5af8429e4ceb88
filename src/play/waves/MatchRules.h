#pragma once
#include "rules/matches/MatchesNewData.h"

// What the records of a step come to before they get their actions. `first` and `second` are the swapped
// stones, or none.
class MatchRules {
 public:
  // A candy that fills a jar is not cleared by a line as well: that line stays on the board.
  static void formatMatchByJamBottle(std::vector<OneMatchData>& matches);
  static void sortMatchesByPlatform(std::vector<OneMatchData>& matches);  // baskets first
  // A match or a merge that is heavy enough, or a square, creates a booster.
  static std::optional<int> boosterFor(int weight, bool isSquare, bool isVertical);
  static void formatMatchesForBoosters(OneMatchData& match, const Ref<StoneBase>& first,
                                       const Ref<StoneBase>& second);
  // Two swapped boosters fire as one.
  static void findTwoBoostersMatch(OneMatchData& match, const Ref<StoneBase>& first,
                                   const Ref<StoneBase>& second);
};
