#pragma once
#include "framework/View.h"
#include "platform/display/MeshBatch.h"

// What lies under the whole board: its frame, and the chequered cells above that. Its origin is the
// board's top left corner.
class SpriteFilter : public View {
 public:
  void build() override;
  void destroy() override;

  void prepareToShowFrame();
  void animateFrame(double delay);
  void setFrameFast();

  const Ref<MeshBatch> frameBatch = make<MeshBatch>();  // the pieces of all back tiles
  const Ref<Container> backTiles = make<Container>();
};
