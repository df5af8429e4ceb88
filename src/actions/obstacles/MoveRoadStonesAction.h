#pragma once
#include <optional>

#include "actions/BaseAction.h"
#include "rules/grid/MovedTile.h"
#include "rules/grid/RoadObject.h"

// Shows one step of a conveyor; on the grid the stones have moved already.
class MoveRoadStonesAction : public BaseAction {
 public:
  // `endMove`: the stone that goes from the end of an open road to its start.
  MoveRoadStonesAction(Ref<RoadObject> road, std::vector<MovedTile> moves,
                       std::optional<MovedTile> endMove = {})
      : road_(std::move(road)), moves_(std::move(moves)), endMove_(std::move(endMove)) {}
  void destroy() override;

 private:
  void run() override;
  void stopRoad();

  Ref<RoadObject> road_;
  std::vector<MovedTile> moves_;
  std::optional<MovedTile> endMove_;
};
