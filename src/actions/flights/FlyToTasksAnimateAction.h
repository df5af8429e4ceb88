#pragma once
#include "actions/BaseAction.h"
#include "platform/base/Geometry.h"

// One picture on its way to the goal panel: the goal reserves it at the start and shows it on arrival.
class FlyToTasksAnimateAction : public BaseAction {
 public:
  // `sodaAnimation`: which pour of a soda machine the bottle comes out of.
  FlyToTasksAnimateAction(int tileType, int count, Point position, int sodaAnimation = 0)
      : tileType_(tileType), count_(count), position_(position), sodaAnimation_(sodaAnimation) {}

 private:
  void run() override;
  void onArrived();

  int tileType_, count_;
  Point position_;
  int sodaAnimation_;
};
