#pragma once
#include "actions/BaseAction.h"
#include "platform/base/Geometry.h"

class StoneBase;

// Sends a cleared stone to its goal, or crushes it when the goal needs no more.
class PrepTileToFlyAction : public BaseAction {
 public:
  explicit PrepTileToFlyAction(Ref<StoneBase> stone) : stone_(std::move(stone)) {}

 private:
  void run() override;
  void launch();

  Ref<StoneBase> stone_;
  Point position_;
};
