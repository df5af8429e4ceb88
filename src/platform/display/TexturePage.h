#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "platform/data/Picture.h"
#include "platform/display/Graphics.h"

// Premultiplied: a whole picture, and perhaps the same at half size.
using PagePixels = std::shared_ptr<const std::vector<Picture>>;

// One texture of the graphics processor: an atlas, a picture, or something drawn by the game.
// Without a graphics context it has a size and no pixels.
class TexturePage : public Object, public GraphicsObject {
 public:
  // Halved: also holds itself at half size, for pictures that are shown smaller than they are.
  TexturePage(int width, int height, bool halved = false);
  // Goes to the graphics processor when it is first drawn.
  explicit TexturePage(PagePixels pixels);
  ~TexturePage() override;
  void build() override;

  int width() const { return width_; }
  int height() const { return height_; }
  // Premultiplied pixels, four bytes each; level 1 is the half size.
  void upload(int level, int top, int rows, const std::uint8_t* pixels);
  unsigned texture() const {
    if (waiting_) const_cast<TexturePage*>(this)->fill();
    return texture_;
  }
  unsigned framebuffer();  // to draw into it

  static long bytesInUse() { return bytesInUse_; }

 private:
  void release() override;
  void start();
  void fill();  // with what waits

  int width_, height_;
  bool halved_;
  PagePixels waiting_;
  long bytes_ = 0;
  unsigned texture_ = 0, framebuffer_ = 0;
  static long bytesInUse_;
};
