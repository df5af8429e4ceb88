#pragma once
#include "actions/matches/SwapMatchAction.h"
#include "rules/grid/StoneInfo.h"

// The stones of a large match slide together and become a booster.
class BoosterCreationAction : public SwapMatchAction {
 public:
  using SwapMatchAction::SwapMatchAction;
  void build() override { priority = 1; }

 private:
  void run() override;
  void onStoneGathered();
  void clearAndCreate();

  std::optional<StoneInfo> booster_;
  int movedStonesCnt_ = 0;
};
