#pragma once
#include "animation/Layer.h"
#include "animation/LevelMapIcon.h"
#include "platform/display/Timeline2.h"

// A layer of a path movie. What its second and third keyframes both show follows the scrolling of the map.
class BaseLevelMapHelperLayer : public Layer {
 public:
  BaseLevelMapHelperLayer(Container& movie, const LayerMold& mold, const Ref<LibraryBrisel>& library,
                          int atlasId)
      : Layer(movie, mold, library), currAtlasId_(atlasId) {}
  void build() override;

  void setPercentLayer(double percent);
  const Ref<LevelMapIcon>& getLevelIcon() const { return currLevelIcon_; }  // or none

 protected:
  Ref<Node> createDisplay(const KeyframeMold& keyframe) override;

 private:
  int currAtlasId_;
  Ref<LevelMapIcon> currLevelIcon_;
  Ref<Timeline2> tweenAnim_;
};
