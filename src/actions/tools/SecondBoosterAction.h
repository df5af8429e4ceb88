#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

// The colour pistol: shoots from the tapped stone at every stone of its kind.
class SecondBoosterAction : public BaseAction {
 public:
  explicit SecondBoosterAction(const OneMatchData& matchData) : cell_(matchData.coordinates.front()) {}

 protected:
  void run() override;

 private:
  void onAllRemoved();

  const Cell cell_;
};
