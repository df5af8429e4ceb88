#pragma once
#include "flow/bands/EffectScreenLaserBase.h"

// The band behind the out-of-moves offer; moves and goals stay bright above it.
class EffectPreDefeatScreenLaser : public EffectScreenLaserBase {
 public:
  explicit EffectPreDefeatScreenLaser(const Ref<Container>& container) : EffectScreenLaserBase(container) {}

 private:
  double brightTop() const override { return 362; }
};
