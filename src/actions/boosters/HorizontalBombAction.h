#pragma once
#include "actions/boosters/LineBombAction.h"

// The arrow that clears its row.
class HorizontalBombAction : public LineBombAction {
 public:
  using LineBombAction::LineBombAction;

 protected:
  void sendRays() override;
};
