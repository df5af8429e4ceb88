#pragma once
#include "framework/View.h"

// An earned star: pops up over its empty place and stays until the level ends.
class EffectStarAnimate : public View {
 public:
  // The position is in stage units. No target: the HUD layer.
  explicit EffectStarAnimate(Point position, Ref<Container> target = nullptr)
      : _startPos(position), _setTarget(std::move(target)) {}
  void init();

 private:
  Point _startPos;
  Ref<Container> _setTarget;
};
