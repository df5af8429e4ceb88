#pragma once
#include "actions/flights/EffectBaseToTaskFly.h"

// One bought move on its way to the counter, above the dialogs.
class EffectBubbleMovesFly : public EffectBaseToTaskFly {
 public:
  EffectBubbleMovesFly(Point start, Point end);
  void init() override;

 private:
  Point getMidPoint() const override;
};
