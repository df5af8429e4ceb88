#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

class SpecialPlatformObject;

// The stones that stand on a basket that wants them jump into it; a full basket flies to its goal.
class PlatformDeleteAction : public BaseAction {
 public:
  explicit PlatformDeleteAction(OneMatchData match) : match_(std::move(match)) {}
  void build() override { priority = 1; }

 private:
  void run() override;
  void onStonesTaken();
  void sendBaskets();

  OneMatchData match_;
  Stones stones_;
  std::vector<Ref<SpecialPlatformObject>> baskets_;
};
