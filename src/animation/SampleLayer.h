#pragma once
#include "animation/Layer.h"

// A layer of a sample movie. In the one named "animObj" the borrowed object stands for every symbol.
// Nothing is coloured, and nested movies stand still.
class SampleLayer : public Layer {
 public:
  SampleLayer(Container& movie, const LayerMold& mold, const Ref<LibraryBrisel>& library, Ref<Node> target)
      : Layer(movie, mold, library), target_(mold.name == "animObj" ? std::move(target) : nullptr) {
    if (target_) origin_ = {target_->pivotX(), target_->pivotY()};  // it grows and turns around its own pivot
  }

  void drawFrame(int frame) override;
  void advanceTime(double) override {}

 protected:
  Ref<Node> createDisplay(const KeyframeMold& keyframe) override;

 private:
  Ref<Node> target_;
};
