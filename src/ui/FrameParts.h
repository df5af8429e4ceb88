#pragma once
#include <array>

#include "platform/display/Image.h"

class Atlas;

// The nine pictures of a symmetric frame, made of one corner, one edge and one centre texture. Corners
// keep their size, edges stretch along their length, the centre both ways.
class FrameParts {
 public:
  // The edge's left side is the outer one, the corner is the top-left one.
  explicit FrameParts(const Atlas& menuAtlas);

  int minWidth() const { return minWidth_; }
  int minHeight() const { return minHeight_; }
  void layOut(int width, int height);
  const std::array<Ref<Image>, 9>& images() const { return images_; }  // row by row

 private:
  std::array<Ref<Image>, 9> images_;
  int minWidth_, minHeight_;
};
