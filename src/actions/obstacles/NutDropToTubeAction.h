#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

// The nuts on the last row leave through their tubes.
class NutDropToTubeAction : public BaseAction {
 public:
  explicit NutDropToTubeAction(OneMatchData match) : match_(std::move(match)) {}

 private:
  void run() override;

  OneMatchData match_;
};
