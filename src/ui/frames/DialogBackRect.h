#pragma once
#include "ui/frames/Scale9Sprite.h"

// The frame of popups.
class DialogBackRect : public Scale9Sprite {
 public:
  explicit DialogBackRect(const Scale9Lib& textures) : Scale9Sprite(textures, true) {}
};
