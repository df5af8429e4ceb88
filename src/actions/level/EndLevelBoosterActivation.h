#pragma once
#include "actions/boosters/BoosterBaseAction.h"
#include "rules/matches/OneMatchData.h"

// Sets off all boosters of its record in one frame.
class EndLevelBoosterActivation : public BoosterBaseAction {
 public:
  explicit EndLevelBoosterActivation(OneMatchData match) : match_(std::move(match)) {}

 private:
  void run() override;

  OneMatchData match_;
};
