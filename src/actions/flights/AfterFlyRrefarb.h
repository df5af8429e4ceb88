#pragma once
#include <optional>

#include "actions/BaseAction.h"
#include "rules/matches/ColorKillerData.h"

// A particle of the painter has landed: the stone of its cell gets the new colour.
class AfterFlyRrefarb : public BaseAction {
 public:
  AfterFlyRrefarb(const ColorKillerData& sweep, int index);

 private:
  void run() override;

  Cell cell_;
  std::optional<int> color_;
};
