/*
 * Builds a nine-part frame from three textures by mirroring and turning them, and stretches it to
 * a given size. The constructor makes the pictures once; layOut only moves and resizes them, so it
 * can be called for each new size.
 */
#include "ui/FrameParts.h"

#include "platform/display/Atlas.h"

namespace {
// Row by row; the order must match the texture list below and the array that images() hands out.
enum Part { TL, TC, TR, ML, MC, MR, BL, BC, BR };
}

FrameParts::FrameParts(const Atlas& menuAtlas) {
  const auto corner = menuAtlas.texture("tips_e2"), edge = menuAtlas.texture("tips_e1");
  const auto centre = menuAtlas.texture("tips_e3");
  const std::array textures = {corner, edge, corner, edge, centre, edge, corner, edge, corner};
  for (std::size_t i = 0; i < images_.size(); ++i) images_[i] = make<Image>(textures[i]);
  images_[TR]->orient(true, false, false);
  images_[BL]->orient(false, true, false);
  images_[BR]->orient(true, true, false);
  images_[MR]->orient(true, false, false);
  // The edge texture stands upright with its outer side left, so the top and bottom edges also
  // need the third flag to lie flat.
  images_[TC]->orient(false, false, true);
  images_[BC]->orient(false, true, true);
  minWidth_ = static_cast<int>(edge->width() + edge->height() + edge->width());
  minHeight_ = static_cast<int>(corner->height() + edge->height() + corner->height());
}

void FrameParts::layOut(int width, int height) {
  const double cornerWidth = images_[TL]->width(), cornerHeight = images_[TL]->height();
  const double edgeWidth = images_[ML]->width();
  // With a width of 200 and corners of 20, the inner part is 160 wide and the right column starts
  // at 180; a fraction is cut off.
  const int innerWidth = static_cast<int>(width - 2 * cornerWidth);
  const int innerHeight = static_cast<int>(height - 2 * cornerHeight);
  const double right = width - cornerWidth, bottom = cornerHeight + innerHeight;

  images_[TC]->setPosition(cornerWidth, 0);
  images_[TC]->setWidth(innerWidth);
  images_[TR]->setPosition(right, 0);
  images_[ML]->setPosition(0, cornerHeight);
  images_[ML]->setHeight(innerHeight);
  images_[MC]->setPosition(edgeWidth, cornerHeight);
  images_[MC]->setWidth(innerWidth);
  images_[MC]->setHeight(innerHeight);
  images_[MR]->setPosition(right, cornerHeight);
  images_[MR]->setHeight(innerHeight);
  images_[BL]->setPosition(0, bottom);
  images_[BC]->setPosition(cornerWidth, bottom);
  images_[BC]->setWidth(innerWidth);
  images_[BR]->setPosition(right, bottom);
}
