/*
 * Builds a path piece on demand, collects a record for each level icon and hands the scroll
 * position to the layers. startInit comes first, since construction makes no layers.
 */
#include "animation/LevelMapHelperMovie.h"

#include "animation/BaseLevelMapHelperLayer.h"
#include "map/LevelIconData.h"

void LevelMapHelperMovie::startInit(int atlasId) {
  // createLayer reads the atlas id, so it is set before the layers are built.
  currentAtlasId_ = atlasId;
  buildLayers();
  requireFrame(0);
  for (const auto& layer : pathLayers_) {
    // Drawing frame 0 puts each layer in its starting place, as nothing plays later.
    layer->drawFrame(0);
    const auto& icon = layer->getLevelIcon();
    if (!icon) continue;
    const auto data = std::make_shared<LevelIconData>();
    data->levelIcon = icon;
    data->levelNumber = icon->levelNumber();
    data->levelPathContainer = shared(this);
    levelIcons_.push_back(data);
  }
}

Ref<Layer> LevelMapHelperMovie::createLayer(const LayerMold& mold) {
  return pathLayers_.emplace_back(make<BaseLevelMapHelperLayer>(*this, mold, library_, currentAtlasId_));
}

void LevelMapHelperMovie::setMoviePercent(double percent) {
  currPercent_ = percent;
  for (const auto& layer : pathLayers_) layer->setPercentLayer(percent);
}

void LevelMapHelperMovie::advanceTime(double seconds) {
  if (!visible()) return;
  for (std::size_t i = 0; i < layers_.size(); ++i) layers_[i]->advanceTime(seconds);
}

void LevelMapHelperMovie::destroy() {
  // Going from the last child down, a child that leaves the list does not shift those still to
  // come.
  for (int i = childCount() - 1; i >= 0; --i)
    if (const auto child = childAt(i)) child->dispose();
  removeAll();
  // Both lists hold the same layers, so both have to let go.
  pathLayers_.clear();
  layers_.clear();
  for (auto data = levelIcons_.rbegin(); data != levelIcons_.rend(); ++data) (*data)->destroy();
  levelIcons_.clear();
}
