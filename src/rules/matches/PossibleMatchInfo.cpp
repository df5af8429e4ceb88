/*
 * Turns the stored places of a move back into stones by asking the board at each call.
 */
#include "rules/matches/PossibleMatchInfo.h"

#include "rules/grid/Solver.h"

Ref<StoneBase> PossibleMatchInfo::movedStone() const { return Solver::getInstance().getStonePnt(cell(0)); }

Stones PossibleMatchInfo::stones() const {
  Stones stones;
  for (int i = 0; i < len; ++i) stones.push_back(Solver::getInstance().getStonePnt(cell(i)));
  return stones;
}
