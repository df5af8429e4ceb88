/*
 * Stacks the layers of a level in one container and takes them down together.
 */
#include "play/LevelLayers.h"

void LevelLayers::build() {
  container_ = make<Container>();
  for (const auto& layer : {background, tileBack, tile, effect, shadLay, gameMenu, scoreLay})
    container_->addChild(layer);
  // The root is given up here, so build() can run just once.
  std::exchange(root_, nullptr)->addChild(container_);
}

const Ref<Container>& LevelLayers::getLayer(int id) const {
  switch (id) {
    case LAY_BACK:
      return background;
    case LAY_TILE_BK:
      return tileBack;
    case LAY_TILE:
      return tile;
    case LAY_EFFECT:
      return effect;
    default:
      return gameMenu;
  }
}

void LevelLayers::destroy() {
  // A second call finds null and does nothing.
  if (const auto container = std::exchange(container_, nullptr)) container->dispose();
}
