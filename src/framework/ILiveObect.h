#pragma once
#include "platform/display/Node.h"

// An idle animation of one display object.
class ILiveObect : public Object {
 public:
  virtual void stop() = 0;
  virtual void resume() = 0;
  virtual void destroy() = 0;
  virtual Ref<Node> displayObject() const = 0;
};
