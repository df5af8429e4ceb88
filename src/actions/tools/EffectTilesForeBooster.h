#pragma once
#include "framework/View.h"

class StoneBase;

// The splash of ice cream on one stone.
class EffectTilesForeBooster : public View {
 public:
  explicit EffectTilesForeBooster(Ref<StoneBase> stone) : stone_(std::move(stone)) {}
  void init();

  EventSender removeEvent{this};  // const Ref<StoneBase>&: the splash is over

 private:
  void onSplashed();

  const Ref<StoneBase> stone_;
};
