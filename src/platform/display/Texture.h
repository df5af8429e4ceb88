#pragma once
#include "platform/base/Object.h"
#include "platform/data/Picture.h"

class TexturePage;  // one texture of the graphics processor

// A shared look at a part of a page. Its size is in stage units: one a texel of the loaded atlases.
class Texture : public Object {
 public:
  Texture(Ref<TexturePage> page, double left, double top, double width, double height, double unitsPerTexel = 1);
  static Ref<Texture> fromPicture(const Picture& picture);
  double width() const { return width_; }
  double height() const { return height_; }

  // For the classes of this layer: its place on the page, 0 to 1.
  const Ref<TexturePage>& page() const { return page_; }
  double u0() const { return u0_; }
  double v0() const { return v0_; }
  double u1() const { return u1_; }
  double v1() const { return v1_; }

 private:
  Ref<TexturePage> page_;
  double width_, height_, u0_, v0_, u1_, v1_;
};
