#pragma once
#include <string>

#include "flow/bands/EffectScreenLaserBase.h"

class TextField;

// A band with one line of text, which slides in, drifts while the band holds, and slides out.
// Its owner steps it every frame.
class EffectTextBand : public EffectScreenLaserBase {
 public:
  // The greatest width is in design units; -1 for none.
  EffectTextBand(const Ref<Container>& layer, const Ref<Clock>& clock, std::string text, int maxWidth = -1)
      : EffectScreenLaserBase(layer, clock), words_(std::move(text)), maxWidth_(maxWidth) {}

  void startEndAnim(double startDelay = 0) override;
  void step() override;

 private:
  void createAdditionalGraphics() override;
  Ref<Tween> getNextOpeningTween() override;
  Ref<Tween> getNextHideTween() override;
  void onSendStartShuffle() override;

  std::string words_;
  int maxWidth_;
  Ref<TextField> text_;
  bool isDrifting_ = false;
  int driftFrames_ = 0;
};
