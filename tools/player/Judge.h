#pragma once
#include <map>

#include "player/Forecast.h"

// How much a sensible player likes a move: goals first, then what stands in their way, then boosters for
// later. The unit is one candy that a goal wants. The moves left play no part, so a game with moves to spare
// tells how every smaller budget would have ended.
class Judge {
 public:
  Judge(const Sight& sight, const std::vector<ElementTask>& goals);
  double worth(const Forecast& forecast) const;

 private:
  struct Goal {
    double missing;  // steps: candies, hits, layers ...
    double stepWorth;
  };
  class Tally;

  void weighGoals(const std::vector<ElementTask>& goals);
  void findTargets();
  bool isWanted(int type) const { return goals_.contains(type); }
  bool isTarget(Cell cell) const;
  double layerWorth(Cell cell) const;
  double boosterWorth(int type) const;

  void countCleared(const Sight& board, Cell cell, Tally& tally) const;
  void countHits(const Sight& board, Cell cell, int hits, Tally& tally) const;
  void countMade(const Forecast& forecast, Tally& tally) const;
  void countFalls(const Forecast& forecast, Tally& tally) const;

  const Sight& sight_;
  std::map<int, Goal> goals_;  // the open ones, by type
  PerCell<double> nearness_;   // 1 on a cell where something must happen, less with every step away
  double shotWorth_ = 0;       // of a booster's hit on a cell picked by chance
};
