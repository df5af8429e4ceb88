#pragma once
#include <optional>

#include "platform/display/Node.h"

// Two value sets for one node, reached at half and at full progress. It is on no clock.
class Timeline2 : public Object {
 public:
  struct Values {
    double x = 0, y = 0, scaleX = 1, scaleY = 1, skewX = 0, skewY = 0, alpha = 1, pivotX = 0, pivotY = 0;
  };
  Timeline2(Ref<Node> target, Values half, Values full)
      : target_(std::move(target)), half_(half), full_(full) {}
  // Limited to 0 ... 1. What the node holds when a progress is first set is the start.
  void setProgress(double progress);

 private:
  Ref<Node> target_;
  std::optional<Values> start_;
  Values half_, full_;
};
