#pragma once
#include "actions/effects/EffectFlyingParticle.h"

// A drop of the painter: repaints the stone that it lands on.
class EffectColorChangerFlyParticle : public EffectFlyingParticle {
 public:
  using EffectFlyingParticle::EffectFlyingParticle;
  void init() override;

 private:
  double flyTime(int distance) const override;
  void land() override;
};
