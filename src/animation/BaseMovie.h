#pragma once
#include "platform/base/Clock.h"
#include "platform/display/Node.h"

// Art that may sit on a clock like a movie, but does not play.
class BaseMovie : public Animated {
 public:
  virtual void setTouchable(bool touchable) = 0;
  virtual Ref<Node> addChild(Ref<Node> child) = 0;
};
