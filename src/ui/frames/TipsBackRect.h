#pragma once
#include "ui/frames/Scale9Mesh.h"

// The frame of tutorial tips.
class TipsBackRect : public Scale9Mesh {
 public:
  TipsBackRect(const Scale9Lib& textures, double width, double height)
      : Scale9Mesh(textures, width, height, true) {}
};
