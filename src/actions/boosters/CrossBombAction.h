#pragma once
#include "actions/boosters/LineBombAction.h"

// The cross, and two arrows swapped together: clears its row and its column.
class CrossBombAction : public LineBombAction {
 public:
  using LineBombAction::LineBombAction;

 protected:
  void sendRays() override;
};
