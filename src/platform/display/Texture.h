#pragma once
#include "platform/base/Geometry.h"
#include "platform/base/Object.h"
#include "platform/data/Picture.h"

class TexturePage;  // one texture of the graphics processor

// A shared look at a part of a page. Its size is in stage units: one a texel of the loaded atlases.
class Texture : public Object {
 public:
  Texture(Ref<TexturePage> page, double left, double top, double width, double height,
          double unitsPerTexel = 1);
  // Mipmaps keep it smooth when it is shown much smaller.
  static Ref<Texture> fromPicture(const Picture& picture, bool mipMaps = false);
  double width() const { return width_; }
  double height() const { return height_; }

  // A part of it, in its own units.
  Ref<Texture> part(const Rect& area) const;

  // For the classes of this layer: its place on the page, in eighths of a texel.
  struct Place {
    std::uint16_t left, top, right, bottom;
  };
  const Ref<TexturePage>& page() const { return page_; }
  const Place& place() const { return place_; }

 private:
  Ref<TexturePage> page_;
  double width_, height_, unitsPerTexel_;
  Place place_;
};
