#pragma once
#include <vector>

#include "animation/mold/KeyframeMold.h"

struct LayerMold {
  std::string name;
  std::vector<KeyframeMold> keyframes;  // in ascending order of index
  bool flipbook = false;

  int frames() const;
  // The last keyframe that has begun at that frame; the first one before all of them. None without any.
  const KeyframeMold* keyframeForFrame(int frame) const;

  static LayerMold fromJSON(const Value& json, double multiplier = 1);
  Value toJSON() const;
};
