/*
 * A text band with fixed words and a width limit; the caller gives only the layer, so the main
 * clock drives it.
 */
#pragma once
#include "flow/bands/EffectTextBand.h"
#include "rules/player/Language.h"

// Says that the level is won.
class EffectPreComplete : public EffectTextBand {
 public:
  static constexpr int MAX_TEXT_WIDTH = 960;
  explicit EffectPreComplete(const Ref<Container>& container)
      : EffectTextBand(container, nullptr, Language::getText(Language::TXT_LVL_Complete), MAX_TEXT_WIDTH) {}
};
