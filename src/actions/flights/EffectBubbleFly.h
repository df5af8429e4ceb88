#pragma once
#include "actions/flights/EffectFlyingTile.h"

// A bubble pops where it is; the small one that is left flies to the goal.
class EffectBubbleFly : public EffectFlyingTile {
 public:
  EffectBubbleFly(Point start, Point end);
  void init() override;
};
