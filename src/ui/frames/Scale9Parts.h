#pragma once
#include <vector>

#include "platform/display/Image.h"
#include "ui/frames/Scale9Lib.h"

// The pictures of a frame. Corners keep their size, edges stretch along their length, the centre both
// ways.
class Scale9Parts {
 public:
  // Mirrored: all corners are turned copies of the top-left one, all edges of the left one.
  Scale9Parts(const Scale9Lib& textures, bool mirrored);

  int minWidth() const { return minWidth_; }
  int minHeight() const { return minHeight_; }
  void createRect(int width, int height);
  std::vector<Ref<Image>> images() const { return {tL_, tC_, tR_, mL_, mC_, mR_, bL_, bC_, bR_}; }

 private:
  const Ref<Image> tL_, tC_, tR_, mL_, mC_, mR_, bL_, bC_, bR_;
  int minWidth_, minHeight_;
};
