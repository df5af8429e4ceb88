#pragma once
#include <cstdint>
#include <string>

#include "platform/data/Value.h"

// What a layer shows from one frame on, and where.
struct KeyframeMold {
  int index = 0, duration = 0;  // frames
  std::string ref;              // the symbol; empty: shows nothing
  double x = 0, y = 0, scaleX = 1, scaleY = 1, skewX = 0, skewY = 0, pivotX = 0, pivotY = 0;
  double alpha = 1;
  bool visible = true;
  bool tweened = true;  // moves toward the next keyframe
  double ease = 0;      // above 0 eases in, below 0 eases out, by its size
  std::string label, tintColor;
  double redMultipler = 1, greenMultipler = 1, blueMultipler = 1;
  double redOffset = 0, greenOffset = 0, blueOffset = 0;

  bool isEmpty() const { return ref.empty(); }
  double rotation() const { return skewX; }
  void rotate(double angle) { skewX += angle, skewY += angle; }

  // Colours are 0xRRGGBB.
  bool hasMultiplier() const { return redMultipler != 1 || greenMultipler != 1 || blueMultipler != 1; }
  std::uint32_t multiplierColour() const;
  std::uint32_t tint() const;

  // Places and pivots are multiplied by `multiplier`.
  static KeyframeMold fromJSON(const Value& json, double multiplier = 1);
  Value toJSON() const;
};
