#pragma once
#include <vector>

#include "animation/mold/AtlasMold.h"

// The atlases drawn for one scale factor.
struct TextureGroupMold {
  int scaleFactor = 1;
  std::vector<AtlasMold> atlases;

  static TextureGroupMold fromJSON(const Value& json);
  Value toJSON() const;
};
