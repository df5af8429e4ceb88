#pragma once
#include "actions/effects/IEffectBasic.h"
#include "framework/View.h"

// Base of the effects that are on no update list: they free themselves when their movie ends.
class EffectBasic : public View, public IEffectBasic {
 public:
  void step() override {}
  void start() override {}
  void free() override { View::destroy(); }  // releases the content: a pooled effect takes it off instead

 protected:
  const Ref<Container> _sprite = make<Container>();  // the content while it is shown
  bool _isFree = true;
};
