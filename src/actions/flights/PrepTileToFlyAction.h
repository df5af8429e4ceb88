#pragma once
#include "actions/BaseAction.h"

class StoneBase;

// Sends a cleared stone to its goal, or crushes it when the goal needs no more.
class PrepTileToFlyAction : public BaseAction {
 public:
  explicit PrepTileToFlyAction(Ref<StoneBase> stone) : stone_(std::move(stone)) {}

 private:
  void run() override;

  Ref<StoneBase> stone_;
};
