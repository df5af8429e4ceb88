#pragma once
#include "framework/LiveContent.h"

// The quick breathing of what waits for a tap in a level.
class AnimatorOne : public LiveContent {
 public:
  static constexpr double SCALE_TIME = 0.4;  // seconds
  explicit AnimatorOne(Ref<Node> object, double delay = 0)
      : LiveContent(std::move(object), SCALE_TIME, delay) {}
};
