/*
 * Only supplies a pattern and a movie; the base keeps the pattern by reference.
 */
#pragma once
#include "actions/tools/MBKonstructBombAction.h"

class MBPlusAction : public MBKonstructBombAction {
 public:
  explicit MBPlusAction(const OneMatchData& matchData)
      : MBKonstructBombAction(matchData, bombPlusRemPattern, "boosters_3_eff1Mc") {}
};
