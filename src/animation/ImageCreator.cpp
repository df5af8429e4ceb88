/*
 * Makes an untouchable image with the symbol's origin as its pivot; an expired texture arrives as
 * null.
 */
#include "animation/ImageCreator.h"

#include "platform/display/Image.h"

Ref<Node> ImageCreator::create(const Ref<LibraryBrisel>&) const {
  const auto image = make<Image>(texture());
  image->setTouchable(false);
  image->setPivotX(origin_.x);
  image->setPivotY(origin_.y);
  image->setName(symbol_);
  return image;
}
