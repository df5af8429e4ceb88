/*
 * Links a record's stones with their cells: convertToCoord() takes the cells from the stones, the
 * getters go back from cells to stones.
 */
#include "rules/matches/OneMatchData.h"

#include "rules/grid/Solver.h"

int OneMatchData::getElemType() const {
  if (coordinates.empty()) return NO_KIND;
  const Ref<StoneBase> stone = Solver::getInstance().getStonePnt(coordinates.front());
  return stone ? stone->type : NO_KIND;
}

Stones OneMatchData::getVecTilesFromCoords() const {
  return MatchesManager::getVecStonesByCoord(coordinates);
}

void OneMatchData::convertToCoord() {
  coordinates.clear();
  // Each entry of tiles is dereferenced, so none may be null.
  for (const Ref<StoneBase>& stone : tiles) coordinates.push_back(stone->coordinats());
}
