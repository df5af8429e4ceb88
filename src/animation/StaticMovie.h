#pragma once
#include "animation/BaseMovie.h"
#include "animation/mold/MovieMold.h"
#include "platform/display/MeshBatch.h"

class LibraryBrisel;

// A symbol baked into one batch: every keyframe of every layer, hidden ones included. It holds pictures
// and other static movies; anything else in it is left out.
class StaticMovie : public MeshBatch, public BaseMovie {
 public:
  StaticMovie(Ref<const MovieMold> mold, double frameRate, Ref<LibraryBrisel> library);
  void build() override;

  bool isStatic() const { return true; }
  void setTouchable(bool touchable) override { MeshBatch::setTouchable(touchable); }
  void advanceTime(double) override {}
  // It holds no children: adds nothing and gives none.
  Ref<Node> addChild(Ref<Node>) override { return nullptr; }

 private:
  void bake(const KeyframeMold& keyframe);

  // Only until it is built.
  Ref<const MovieMold> mold_;
  Ref<LibraryBrisel> library_;
};
