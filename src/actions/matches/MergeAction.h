#pragma once
#include "actions/matches/SwapMatchAction.h"
#include "rules/grid/StoneInfo.h"

// Base of the two swaps that make one stone of two, on the new cell of the first. Ends inside its start.
class MergeAction : public SwapMatchAction {
 public:
  using SwapMatchAction::SwapMatchAction;

 protected:
  void run() override;
  virtual StoneInfo mergedStone() const = 0;
};
