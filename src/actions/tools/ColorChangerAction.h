#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

// The painter: repaints every movable stone of the tapped colour in the chosen one.
class ColorChangerAction : public BaseAction {
 public:
  explicit ColorChangerAction(const OneMatchData& matchData) : cell_(matchData.coordinates.front()) {}

 protected:
  void run() override;

 private:
  void onAllChanged();

  const Cell cell_;
};
