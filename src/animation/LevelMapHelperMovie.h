#pragma once
#include "animation/LayeredMovie.h"

class BaseLevelMapHelperLayer;
struct LevelIconData;

// A piece of the level map's path. It does not play: its layers follow its place in the view.
class LevelMapHelperMovie : public LayeredMovie {
 public:
  using LayeredMovie::LayeredMovie;

  // Builds it; the level icons need the level map as the current screen and its atlas: 0, 1 or 2.
  void startInit(int atlasId = -1);

  double moviePercent() const { return currPercent_; }
  void setMoviePercent(double percent);  // 0 at the top of the view, 1 at its bottom

  // One for every layer with a level icon, in the order of the layers.
  const std::vector<Ref<LevelIconData>>& levelIcons() const { return levelIcons_; }
  bool isHaveLevelsIcons() const { return !levelIcons_.empty(); }

  // Nested movies stand still while it is hidden.
  void advanceTime(double seconds) override;
  Rect getBounds(const Node* space) const override { return layerBounds(space); }
  // Takes down all that startInit made; its owner then disposes it.
  void destroy();

 protected:
  Ref<Layer> createLayer(const LayerMold& mold) override;

 private:
  int currentAtlasId_ = -1;
  double currPercent_ = 0;
  std::vector<Ref<BaseLevelMapHelperLayer>> pathLayers_;
  std::vector<Ref<LevelIconData>> levelIcons_;
};
