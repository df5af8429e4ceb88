#include "play/LevelLayers.h"

void LevelLayers::build() {
  const auto all = make<Container>();
  for (const auto& layer : {background, backTileBatch, tileBacks, tiles, effects, shadow, gameMenu, score})
    all->addChild(layer);
  std::exchange(root_, nullptr)->addChild(all);
}
