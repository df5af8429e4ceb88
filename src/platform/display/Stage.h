#pragma once
#include "platform/display/Container.h"

// A topmost container: what is added to it is on the stage.
class Stage : public Container {
 public:
  void build() override { static_cast<Node*>(this)->setOnStage(true); }
};
