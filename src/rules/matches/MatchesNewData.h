#pragma once
#include "rules/matches/OneMatchData.h"

// The records of one step of a move.
struct MatchesNewData {
  std::vector<OneMatchData> matches;
  Ref<StoneBase> firstStone, secondStone;  // the swapped stones, the touched one first; none in a cascade
};
