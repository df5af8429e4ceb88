#pragma once
#include "actions/matches/MergeAction.h"

// A candy and an empty bottle become jam of the candy's colour.
class CreateBottleJamTileAction : public MergeAction {
 public:
  using MergeAction::MergeAction;

 private:
  void run() override;
  StoneInfo mergedStone() const override;
};
