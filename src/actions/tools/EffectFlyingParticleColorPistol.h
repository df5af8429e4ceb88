#pragma once
#include "actions/effects/EffectFlyingParticle.h"

// A shot of the colour pistol: bursts on its stone, which goes a moment later.
class EffectFlyingParticleColorPistol : public EffectFlyingParticle {
 public:
  using EffectFlyingParticle::EffectFlyingParticle;
  void init() override;

 private:
  double flyTime(int distance) const override;
  void land() override;
  void takeStone();
};
