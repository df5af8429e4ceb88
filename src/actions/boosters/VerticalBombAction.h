#pragma once
#include "actions/boosters/LineBombAction.h"

// The arrow that clears its column.
class VerticalBombAction : public LineBombAction {
 public:
  using LineBombAction::LineBombAction;

 protected:
  void sendRays() override;
};
