/*
 * Describes a rectangle on a shared page twice: its size in stage units, and its edges on the page
 * in eighths of a texel. part() converts units back to texels and shares the page, so no pixels
 * are copied.
 */
#include "platform/display/Texture.h"

#include <cmath>

#include "platform/display/PageUpload.h"

Texture::Texture(Ref<TexturePage> page, double left, double top, double width, double height,
                 double unitsPerTexel)
    : page_(std::move(page)),
      width_(width * unitsPerTexel),
      height_(height * unitsPerTexel),
      unitsPerTexel_(unitsPerTexel) {
  // Texel 10.3 becomes 82, which stands for 10.25. Sixteen bits hold edges below 8192 texels.
  const auto eighths = [](double texels) { return static_cast<std::uint16_t>(std::lround(8 * texels)); };
  place_ = {eighths(left), eighths(top), eighths(left + width), eighths(top + height)};
}

Ref<Texture> Texture::fromPicture(const Picture& picture, bool mipMaps) {
  // Uploaded when it is drawn: a picture may arrive while the program is inactive.
  return make<Texture>(make<TexturePage>(PageUpload::prepare(picture, mipMaps)), 0, 0, picture.width,
                       picture.height);
}

Ref<Texture> Texture::part(const Rect& area) const {
  return make<Texture>(page_, place_.left / 8.0 + area.left / unitsPerTexel_,
                       place_.top / 8.0 + area.top / unitsPerTexel_, area.width / unitsPerTexel_,
                       area.height / unitsPerTexel_, unitsPerTexel_);
}
