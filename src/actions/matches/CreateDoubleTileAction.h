#pragma once
#include "actions/matches/MergeAction.h"

// Two stones of one kind become one that counts for both.
class CreateDoubleTileAction : public MergeAction {
 public:
  using MergeAction::MergeAction;

 private:
  void run() override;
  StoneInfo mergedStone() const override;
};
