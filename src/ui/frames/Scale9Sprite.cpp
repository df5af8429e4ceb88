/*
 * Starts at the smallest size and lays the parts out again at each change of width or height.
 */
#include "ui/frames/Scale9Sprite.h"

#include <algorithm>

Scale9Sprite::Scale9Sprite(const Scale9Lib& textures, bool mirrored)
    : parts_(textures, mirrored), initWidth_(parts_.minWidth()), initHeight_(parts_.minHeight()) {
  parts_.createRect(initWidth_, initHeight_);
}

void Scale9Sprite::enteredStage() {
  // Entering the stage again must not add the pictures twice.
  if (childCount() > 0) return;
  for (const auto& image : parts_.images()) addChild(image);
}

void Scale9Sprite::setWidth(double width) {
  // After 300, a request for 200 leaves 300; the other side keeps its size.
  initWidth_ = std::max(initWidth_, static_cast<int>(width));
  parts_.createRect(initWidth_, initHeight_);
}

void Scale9Sprite::setHeight(double height) {
  initHeight_ = std::max(initHeight_, static_cast<int>(height));
  parts_.createRect(initWidth_, initHeight_);
}
