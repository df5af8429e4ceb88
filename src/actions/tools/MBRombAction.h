/*
 * Differs from its siblings just in the pattern and the movie name.
 */
#pragma once
#include "actions/tools/MBKonstructBombAction.h"

class MBRombAction : public MBKonstructBombAction {
 public:
  explicit MBRombAction(const OneMatchData& matchData)
      : MBKonstructBombAction(matchData, bombRombRemPattern, "boosters_3_eff2Mc") {}
};
