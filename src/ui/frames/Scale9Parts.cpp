/*
 * Holds nine pictures and arranges them as a grid of three by three. createRect may be called
 * again and again, since it reckons from the corners, which it never resizes. It does not check
 * the size it gets: callers keep to minWidth and minHeight.
 */
#include "ui/frames/Scale9Parts.h"

namespace {
constexpr double INSIDE = 50;  // stage units between plain edges, at least
}

Scale9Parts::Scale9Parts(const Scale9Lib& textures, bool mirrored)
    : tL_(make<Image>(textures.tL)),
      tC_(make<Image>(textures.tC)),
      tR_(make<Image>(textures.tR)),
      mL_(make<Image>(textures.mL)),
      mC_(make<Image>(textures.mC)),
      mR_(make<Image>(textures.mR)),
      bL_(make<Image>(textures.bL)),
      bC_(make<Image>(textures.bC)),
      bR_(make<Image>(textures.bR)),
      minHeight_(static_cast<int>(tL_->height() + mL_->height() + bL_->height())) {
  if (mirrored) {
    // Read before the turning below: tC_ is still an upright copy of the left edge, so its height
    // is the length of the top edge.
    minWidth_ = static_cast<int>(mL_->width() + tC_->height() + mR_->width());
    tR_->orient(true, false, false);
    bL_->orient(false, true, false);
    bR_->orient(true, true, false);
    mR_->orient(true, false, false);
    tC_->orient(false, false, true);
    bC_->orient(false, true, true);
  } else {
    minWidth_ = static_cast<int>(2 * mL_->width() + INSIDE);
  }
}

void Scale9Parts::createRect(int width, int height) {
  const int innerWidth = static_cast<int>(width - (tL_->width() + tR_->width()));
  const int innerHeight = static_cast<int>(height - (tL_->height() + bL_->height()));
  // With corners of 30 by 30 and a size of 200 by 100, the inner part is 140 by 40, right is 170,
  // middle 30 and bottom 70.
  const double right = width - tR_->width(), middle = tL_->height(), bottom = middle + innerHeight;

  tC_->setPosition(tL_->width(), 0);
  tR_->setPosition(right, 0);
  mL_->setPosition(0, middle);
  // Starts at the edge's width but is stretched by a width reckoned from the corners, so the grid
  // closes when both are equally wide.
  mC_->setPosition(mL_->width(), middle);
  mR_->setPosition(right, middle);
  bL_->setPosition(0, bottom);
  bC_->setPosition(tL_->width(), bottom);
  bR_->setPosition(right, bottom);
  for (const auto& stretched : {tC_, mC_, bC_}) stretched->setWidth(innerWidth);
  for (const auto& stretched : {mL_, mC_, mR_}) stretched->setHeight(innerHeight);
}
