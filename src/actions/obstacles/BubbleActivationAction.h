#pragma once
#include "framework/Controller.h"

class StoneBase;

// Pops the bubble of a stone and sends it to its goal. All is done when it is made: the flight keeps the
// wave open.
class BubbleActivationAction : public Controller {
 public:
  explicit BubbleActivationAction(Ref<StoneBase> stone) : stone_(std::move(stone)) {}
  void build() override;

 private:
  Ref<StoneBase> stone_;
};
