#pragma once
#include "actions/BaseAction.h"
#include "rules/grid/StoneInfo.h"

// A colour platform repaints the stone that stands on it.
class ColorChangePlatfAction : public BaseAction {
 public:
  ColorChangePlatfAction(Ref<StoneBase> stone, StoneInfo toChange)
      : stone_(std::move(stone)), toChange_(std::move(toChange)) {}

 private:
  void run() override;
  void repaint();

  Ref<StoneBase> stone_;
  StoneInfo toChange_;
};
