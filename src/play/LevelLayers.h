#pragma once
#include "platform/display/Container.h"

// The stacked layers of a level, bottom to top, in one container on top of `root`.
class LevelLayers : public Object {
 public:
  explicit LevelLayers(const Ref<Container>& root) : root_(root) {}
  void build() override;

  const Ref<Container> background = make<Container>();
  const Ref<Container> backTileBatch = make<Container>();
  const Ref<Container> tileBacks = make<Container>();
  const Ref<Container> tiles = make<Container>();
  const Ref<Container> effects = make<Container>();
  const Ref<Container> shadow = make<Container>();
  const Ref<Container> gameMenu = make<Container>();
  const Ref<Container> score = make<Container>();

 private:
  Ref<Container> root_;
};
