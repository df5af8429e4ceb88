#pragma once
#include "platform/display/Container.h"

// The stacked layers of a level, bottom to top, in one container on top of `root`.
class LevelLayers : public Object {
 public:
  static constexpr int LAY_BACK = 0, LAY_TILE_BK = 2, LAY_TILE = 3, LAY_EFFECT = 4, LAY_MENU = 5;

  explicit LevelLayers(const Ref<Container>& root) : root_(root) {}
  void build() override;
  const Ref<Container>& getLayer(int id) const;  // the menu for an unknown id
  void destroy();  // with what is still on them: effects that are on no update list end here

  const Ref<Container> background = make<Container>();  // with the board's frame
  // The origin of these two is the middle of the top left cell.
  const Ref<Container> tileBack = make<Container>();
  const Ref<Container> tile = make<Container>();
  const Ref<Container> effect = make<Container>();
  const Ref<Container> shadLay = make<Container>();  // shadows of flying stones
  const Ref<Container> gameMenu = make<Container>();
  const Ref<Container> scoreLay = make<Container>();

 private:
  Ref<Container> root_, container_;
};
