#pragma once
#include "framework/Controller.h"

class EffectPreLevel;

// The banner at the start of a level. It closes by itself, or at a tap.
class LevelPreOrders : public Controller {
 public:
  Callback onFinishEffect;  // called once, when it has closed or was skipped
  void start();
  void destroy() override;

 private:
  void hold();
  void close();
  void allowSkip() { isEnabledSkip_ = true; }
  void onTap();
  void finish();

  Ref<EffectPreLevel> effect_;
  bool isEnabledSkip_ = false;
};
