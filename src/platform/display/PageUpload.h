#pragma once
#include "platform/data/Picture.h"
#include "platform/display/TexturePage.h"

// A picture on its way to the graphics processor. It can be made on any thread, which does the work
// on its pixels; the upload then goes in slices, so that no frame waits for it.
class PageUpload {
 public:
  explicit PageUpload(Picture picture, bool halved = true);
  // Uploads for about that time; true when all is there.
  bool step(double milliseconds);
  // What textures are made of; there from the first step on.
  const Ref<TexturePage>& page() const { return page_; }

 private:
  std::vector<Picture> levels_;
  std::size_t level_ = 0;
  int row_ = 0;
  Ref<TexturePage> page_;
};
