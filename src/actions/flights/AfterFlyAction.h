#pragma once
#include "actions/boosters/BoosterBaseAction.h"
#include "rules/matches/ColorKillerData.h"

// A particle of a colour killer or of the colour booster has landed: it takes the stone of its cell, or
// turns it into a booster.
class AfterFlyAction : public BoosterBaseAction {
 public:
  AfterFlyAction(const ColorKillerData& sweep, int index);

 private:
  void run() override;
  void take(const Ref<StoneBase>& stone);
  void turnIntoBooster(const Ref<StoneBase>& stone);

  Cell cell_;
  std::optional<int> creationType_;
};
