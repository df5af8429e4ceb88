#pragma once
#include "actions/BaseAction.h"

class StoneBase;

// Every hit on a soda machine gives a bottle, as long as a goal needs one.
class SodaActivationAction : public BaseAction {
 public:
  explicit SodaActivationAction(Ref<StoneBase> hitCell) : stone_(std::move(hitCell)) {}

 private:
  void run() override;

  Ref<StoneBase> stone_;
};
