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
  void clearAndCreate();

  std::optional<StoneInfo> booster_;
};
