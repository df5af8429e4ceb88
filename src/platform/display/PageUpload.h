#pragma once
#include "platform/data/Picture.h"
#include "platform/display/TexturePage.h"

// A picture on its way to the graphics processor, in slices, so that no frame waits for it.
class PageUpload {
 public:
  // The work on the pixels; on any thread.
  static PagePixels prepare(Picture picture, bool halved);

  explicit PageUpload(PagePixels pixels) : pixels_(std::move(pixels)) {}
  // Uploads for about that time; true when all is there.
  bool step(double milliseconds);
  // Leaves it all for the time when the page is first drawn.
  void postpone();
  // What textures are made of; there from the first step on.
  const Ref<TexturePage>& page() const { return page_; }

 private:
  PagePixels pixels_;  // none when all is there
  std::size_t level_ = 0;
  int row_ = 0;
  Ref<TexturePage> page_;
};
