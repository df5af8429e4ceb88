/*
 * Keeps the largest size asked for and lays the frame out anew after each change; build sets the
 * minimum, overwriting a size set before it.
 */
#include "ui/DialogBackRect.h"

#include <algorithm>

void DialogBackRect::build() {
  initWidth_ = parts_.minWidth();
  initHeight_ = parts_.minHeight();
  for (const auto& image : parts_.images()) addChild(image);
  parts_.layOut(initWidth_, initHeight_);
}

void DialogBackRect::setWidth(double width) {
  initWidth_ = std::max(initWidth_, static_cast<int>(width));
  parts_.layOut(initWidth_, initHeight_);
}

void DialogBackRect::setHeight(double height) {
  initHeight_ = std::max(initHeight_, static_cast<int>(height));
  parts_.layOut(initWidth_, initHeight_);
}
