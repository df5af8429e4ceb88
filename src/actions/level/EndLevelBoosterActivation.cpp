/*
 * Creates match data for each stone still found on the record's cells, and skips empty ones.
 */
#include "actions/level/EndLevelBoosterActivation.h"

#include "rules/grid/Solver.h"

void EndLevelBoosterActivation::run() {
  for (const Cell cell : match_.coordinates) {
    if (const auto booster = Solver::getInstance().getStonePnt(cell)) crNewMatchDataForOneStone(booster);
  }
  onFinishDelay();
}
