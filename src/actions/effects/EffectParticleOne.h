#pragma once
#include "actions/effects/MovieEffect.h"

// One spark of the trail behind a flying picture; gone when its movie ends.
class EffectParticleOne : public MovieEffect {
 public:
  // Stage units; the type chooses the colour.
  EffectParticleOne(int posX, int posY, int type = 0)
      : startPoint_{double(posX), double(posY)}, type_(type) {}
  void start() override;

 private:
  const Point startPoint_;
  const int type_;
};
