#pragma once
#include <array>

#include "platform/display/Atlas.h"

// The nine textures of a frame of any size, row by row.
struct Scale9Lib {
  // The cream panel: its corner is the top-left one, its edge the left one.
  static Scale9Lib panel(const Atlas& menuAtlas) {
    const auto corner = menuAtlas.texture("tips_e2"), edge = menuAtlas.texture("tips_e1");
    return {corner, edge, corner, edge, menuAtlas.texture("tips_e3"), edge, corner, edge, corner};
  }

  Ref<Texture> tL, tC, tR;
  Ref<Texture> mL, mC, mR;
  Ref<Texture> bL, bC, bR;
};
