/*
 * Passes up its own pattern and a literal movie name, which the base keeps as a pointer.
 */
#pragma once
#include "actions/tools/MBKonstructBombAction.h"

class MBTriangleAction : public MBKonstructBombAction {
 public:
  explicit MBTriangleAction(const OneMatchData& matchData)
      : MBKonstructBombAction(matchData, bombTriangleRemPattern, "boosters_3_eff3Mc") {}
};
