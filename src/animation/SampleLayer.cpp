#include "animation/SampleLayer.h"

#include "animation/LibraryBrisel.h"

Ref<Node> SampleLayer::createDisplay(const KeyframeMold& keyframe) {
  if (keyframe.isEmpty()) return make<Container>();
  return target_ ? target_ : library_->createDisplayObject(keyframe.ref);
}

void SampleLayer::drawFrame(int frame) {
  // An object that went back, or was taken elsewhere, moves no more.
  if (!target_ || target_->parent() == &movie_) Layer::drawFrame(frame);
}
