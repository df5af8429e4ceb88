#pragma once
#include "framework/Controller.h"

class Node;

// The wobble of a piece that has lost a layer. It begins with its first step on the engine.
class LockTilesShaker : public Controller {
 public:
  explicit LockTilesShaker(Ref<Node> target, double seconds = 0.5)
      : target_(std::move(target)), seconds_(seconds) {}
  void step() override;

 private:
  void onEnd();

  Ref<Node> target_;
  double seconds_;
  bool isStarted_ = false;
};
