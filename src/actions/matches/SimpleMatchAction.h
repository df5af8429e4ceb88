#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

// Clears a plain match, or the one stone that a booster or a hit has taken.
class SimpleMatchAction : public BaseAction {
 public:
  explicit SimpleMatchAction(OneMatchData match) : match_(std::move(match)) {}

 private:
  std::string name() const override;
  void run() override;

  OneMatchData match_;
};
