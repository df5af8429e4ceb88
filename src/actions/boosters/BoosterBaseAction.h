#pragma once
#include "actions/BaseAction.h"
#include "rules/grid/StoneInfo.h"
#include "rules/matches/OneMatchData.h"

// Base of every action that takes stones the way a booster does: one at a time, each handed back to the
// action handler as a record of one cell. That is how one booster sets off the next.
class BoosterBaseAction : public BaseAction {
 protected:
  // Marks a stone that a booster may take; any other loses a layer instead, and the answer is false.
  bool tryRemStoneByBooster(const Ref<StoneBase>& stone);
  // The record's action has started when this returns.
  static void crNewMatchDataForOneStone(const Ref<StoneBase>& stone,
                                        OneMatchData::Type typeMatch = OneMatchData::TYPE_ACT_BY_BOOSTER,
                                        std::shared_ptr<CreateStonesData> someData = nullptr);
  // All that happens to a stone that a booster reaches: taken or hit, and an egg leaves its chick.
  void hitStone(const Ref<StoneBase>& stone);
  // A booster that fires leaves the grid, flies to a goal that wants it, and breaks its cell's back.
  static void useUpBooster(const Ref<StoneBase>& booster, bool breakBack = true);
  // Two swapped boosters fire together, although neither can fire alone any more.
  static bool areBoosters(const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
    return first && second && first != second && first->isBoosterTile() && second->isBoosterTile();
  }

  std::vector<StoneInfo> specSymbolArr;  // the chicks of eggs that were taken
};
