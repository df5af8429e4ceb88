#pragma once
#include "actions/matches/SwapMatchAction.h"
#include "rules/grid/StoneInfo.h"

// A match of eggs hatches: two chicks fewer than the eggs count for.
class CreateChikkenAction : public SwapMatchAction {
 public:
  using SwapMatchAction::SwapMatchAction;
  void build() override { priority = 1; }

 private:
  void run() override;
  void hatch();

  std::vector<StoneInfo> chicks_;
  Stones shells_;
};
