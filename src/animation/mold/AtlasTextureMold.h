#pragma once
#include <cstdint>
#include <string>

#include "platform/base/Geometry.h"
#include "platform/data/Value.h"

// A picture of a library.
struct AtlasTextureMold {
  std::string symbol;
  Rect bounds;   // in atlas pixels
  Point origin;  // registration point, in atlas pixels
  std::uint32_t tint_color = 0;

  static AtlasTextureMold fromJSON(const Value& json);
  Value toJSON() const;
};
