#pragma once
#include "actions/BaseAction.h"
#include "rules/grid/StoneInfo.h"

// Removes some stones and creates others on the cells that are empty then. It ends inside its start.
class CreateSpecStonesAction : public BaseAction {
 public:
  // Without `checkGoals` the stones to remove have left the grid already, and only their pictures go.
  CreateSpecStonesAction(std::vector<StoneInfo> toCreate, Stones toRemove, bool checkGoals = false)
      : toCreate_(std::move(toCreate)), toRemove_(std::move(toRemove)), checkGoals_(checkGoals) {}

 private:
  std::string name() const override { return "Create_Spec_Stones"; }
  void run() override;

  std::vector<StoneInfo> toCreate_;
  Stones toRemove_;
  bool checkGoals_;
};
