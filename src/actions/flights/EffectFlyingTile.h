#pragma once
#include "actions/flights/EffectBaseToTaskFly.h"

// The icon of a cleared piece: it swells, then flies to its goal, leaning into the curve.
class EffectFlyingTile : public EffectBaseToTaskFly {
 public:
  EffectFlyingTile(Point start, Point end, int tileType)
      : EffectBaseToTaskFly(start, end, tileType), tileType_(tileType) {}
  void init() override;

 protected:
  void show(const Ref<Node>& picture);  // centred on the start
  void swellAndFly(double delay);
  double flyToGoal(Point middle);  // gives the seconds that it takes

 private:
  void takeOff();

  int tileType_;
};
