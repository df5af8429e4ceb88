#pragma once
#include "actions/BaseAction.h"
#include "rules/matches/OneMatchData.h"

// Base of the matches that leave new stones behind, at a place that depends on the player's swap.
class SwapMatchAction : public BaseAction {
 public:
  // The swapped stones, the touched one first; none in a cascade.
  SwapMatchAction(Ref<StoneBase> first, Ref<StoneBase> second, OneMatchData match)
      : first_(std::move(first)), second_(std::move(second)), match_(std::move(match)) {}

 protected:
  Ref<StoneBase> first_, second_;
  OneMatchData match_;
};
