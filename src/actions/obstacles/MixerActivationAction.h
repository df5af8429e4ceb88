#pragma once
#include "actions/BaseAction.h"

class StoneBase;

// A hit starts a mixer, which counts for its goal once and stays.
class MixerActivationAction : public BaseAction {
 public:
  explicit MixerActivationAction(Ref<StoneBase> mixer) : mixer_(std::move(mixer)) {}

 private:
  void run() override;

  Ref<StoneBase> mixer_;
};
