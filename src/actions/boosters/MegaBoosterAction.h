#pragma once
#include "actions/boosters/BoosterBaseAction.h"

// Two boosters swapped together: takes the second off the board and starts the pair's action on the
// cell of the first.
class MegaBoosterAction : public BoosterBaseAction {
 public:
  MegaBoosterAction(Ref<StoneBase> firstStone, Ref<StoneBase> secStone, OneMatchData matchData)
      : firstStone_(std::move(firstStone)), secStone_(std::move(secStone)), oneMatch_(std::move(matchData)) {}

 protected:
  void run() override;

 private:
  Ref<BaseAction> createCombination() const;

  const Ref<StoneBase> firstStone_, secStone_;
  const OneMatchData oneMatch_;
};
