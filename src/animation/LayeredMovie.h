#pragma once
#include "animation/Layer.h"
#include "animation/mold/MovieMold.h"

// What all movies with layers share. A movie puts itself on no clock; it leaves its clock when it
// leaves the stage.
class LayeredMovie : public Container, public Animated {
 public:
  LayeredMovie(Ref<const MovieMold> mold, double frameRate, Ref<LibraryBrisel> library);
  void build() override;

  int numFrames() const { return numFrames_; }
  // Whether all that the movie shows takes touches.
  void setTouchable(bool touchable) override;
  void dispose() override;

 protected:
  void buildLayers();
  virtual Ref<Layer> createLayer(const LayerMold& mold);
  void addLayer(const Ref<Layer>& layer);
  // A frame outside the movie is an error.
  void requireFrame(int frame) const;
  // The bounds of what the layers show, without what callers added; without any the own origin.
  Rect layerBounds(const Node* space) const;
  void leftStage() override { leaveClock(); }

  const Ref<const MovieMold> mold_;
  const Ref<LibraryBrisel> library_;
  double frameRate_;
  int numFrames_ = 0;
  std::vector<Ref<Layer>> layers_;  // bottom to top
};
