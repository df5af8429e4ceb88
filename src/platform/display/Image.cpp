/*
 * Shows a texture as one quad that starts at (0, 0) of its own space. quad() finds the texture
 * corner for each corner of the box, and draw() passes the result on with the stage matrix, colour
 * and offset. Texture and orientation report a changed area because containers above may have kept
 * the old one; colours don't affect it.
 */
#include "platform/display/Image.h"

#include "platform/display/QuadList.h"

void Image::setTexture(Ref<Texture> texture) {
  texture_ = std::move(texture);
  areaChanged();
}

void Image::offset(double red, double green, double blue) {
  offset_ = {static_cast<float>(red), static_cast<float>(green), static_cast<float>(blue)};
}

void Image::orient(bool mirrorX, bool mirrorY, bool transpose) {
  mirrorX_ = mirrorX;
  mirrorY_ = mirrorY;
  transpose_ = transpose;
  areaChanged();
}

Rect Image::drawnArea() const {
  if (!texture_) return {};
  const double width = texture_->width(), height = texture_->height();
  return transpose_ ? Rect{0, 0, height, width} : Rect{0, 0, width, height};
}

// Needs a texture; callers check.
Quad Image::quad() const {
  const auto [left, top, right, bottom] = texture_->place();
  const Rect area = drawnArea();
  Quad quad;
  for (int corner = 0; corner < 4; ++corner) {
    const bool atRight = corner & 1, atBottom = corner & 2;
    bool fromRight = atRight != mirrorX_, fromBottom = atBottom != mirrorY_;
    // Works back from the box to the texture, so mirroring comes before the swap. When only
    // transposed, the top right corner shows the texture's bottom left.
    if (transpose_) std::swap(fromRight, fromBottom);
    quad[corner] = {atRight ? static_cast<float>(area.width) : 0,
                    atBottom ? static_cast<float>(area.height) : 0,
                    fromRight ? right : left,
                    fromBottom ? bottom : top,
                    0xFFFFFFFF,
                    texturedQuad};
  }
  return quad;
}

void Image::draw(Batcher& batcher) const {
  if (!texture_) return;
  const Quad own = quad();
  batcher.add({&own, 1}, texture_->page().get(), matrixToStage(), {colour_, offset_});
}

Node* Image::hitTest(Point point) { return drawnArea().contains(point) ? this : nullptr; }
