#pragma once
#include "actions/effects/MovieEffect.h"
#include "rules/levels/Cell.h"

// The ball of a colour killer on its cell: opens, whirls until it is told to close, and is gone.
class EffectColorKillerNewExplosion : public MovieEffect {
 public:
  // It glows in the colour of that kind of stone, or white.
  EffectColorKillerNewExplosion(Cell cell, int killType) : cell_(cell), killType_(killType) {}
  void start() override;
  void startEndAnimation();

 private:
  void whirl();

  const Cell cell_;
  const int killType_;
};
