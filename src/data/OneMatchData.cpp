/*
 * Describes one match through two lists: the coordinates, which are looked up on the solver's
 * board at the time of the call, and the stones, whose present places can replace the coordinates.
 */
#include "data/OneMatchData.h"

#include "solver/Solver.h"

bool OneMatchData::isCanTouchNeiboh() const {
  switch (type) {
    case FOR_ONE_BOOSTER_CREATE:
    case TYPE_MB_COLOR_CHANGER:
    case TYPE_MB_FORE_BOOSTER:
    case TILE_MB_SECOND_BOOSTER:
    case TYPE_MB_ROMB:
    case TYPE_MB_CROSS:
    case TYPE_MB_TRIANGLE:
      return false;
    default:
      return true;
  }
}

int OneMatchData::getElemType() const {
  // front() of an empty list would be undefined behaviour.
  if (coordinates.empty()) return NO_KIND;
  const Ref<StoneBase> stone = Solver::getInstance().getStonePnt(coordinates.front());
  return stone ? stone->type : NO_KIND;
}

Stones OneMatchData::getVecTilesFromCoords() const {
  return MatchesManager::getVecStonesByCoord(coordinates);
}

void OneMatchData::convertToCoord() {
  coordinates.clear();
  for (const Ref<StoneBase>& stone : tiles) coordinates.push_back(stone->coordinats());
}
