#pragma once
#include <string_view>
#include <vector>

#include "animation/mold/AtlasTextureMold.h"

struct AtlasMold {
  std::string file;
  std::vector<AtlasTextureMold> textures;

  // Pixels a unit, as the file name tells it: "common@2x.png" has 2, a name without it 1.
  int scaleFactor() const { return extractScaleFactor(file); }
  static int extractScaleFactor(std::string_view file);
  static std::string scaleFactorSuffix(int scale);

  static AtlasMold fromJSON(const Value& json);
  Value toJSON() const;
};
