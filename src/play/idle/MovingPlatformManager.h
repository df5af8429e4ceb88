#pragma once
#include <vector>

#include "framework/Controller.h"
#include "rules/grid/RoadObject.h"

// Conveyors: once after every counted move they carry their stones one cell along.
class MovingPlatformManager : public Controller {
 public:
  bool isCanMove = false;   // a move has been counted
  bool isUserMove = false;  // the player has acted

  // The chains of arrows that are closed, or run from one edge of the board to another.
  static std::vector<Ref<RoadObject>> createRoads();
  bool activateRoads();  // whether a road of the solver has started to move
};
