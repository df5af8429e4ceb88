#pragma once
#include "platform/display/Container.h"

// The six layers that everything hangs under, bottom to top.
class AppLayers {
 public:
  explicit AppLayers(Container& root);
  // Takes all six off the root, with what they still hold.
  void dispose();

  const Ref<Container> screen = make<Container>();
  const Ref<Container> dialog = make<Container>();
  const Ref<Container> gate = make<Container>();
  const Ref<Container> fps = make<Container>();
  const Ref<Container> cheat = make<Container>();
  const Ref<Container> superDialog = make<Container>();
};
