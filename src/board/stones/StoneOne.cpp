#include "board/stones/StoneOne.h"

namespace {

// Candies are a little larger than their cell, so that the board looks full.
constexpr double EXTRA_SCALE = 0.07, SHIFT = -4;

}  // namespace

void StoneOne::addStoneGraphics() {
  setOwnPicture();
  stoneMc_->setScale(pieceScale() + EXTRA_SCALE);
  stoneMc_->setPosition(adaptSize(SHIFT), adaptSize(SHIFT));
}
