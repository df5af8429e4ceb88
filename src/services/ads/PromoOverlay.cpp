/*
 * Covers the screen with a picture and a cross until a touch ends on it, then removes itself. The
 * banner steps aside in build() and comes back in onTouched(), so each way of closing the overlay
 * has to bring it back.
 */
#include "services/ads/PromoOverlay.h"

#include <algorithm>

#include "platform/display/Image.h"
#include "platform/display/Touch.h"
#include "services/Services.h"
#include "services/ads/Banner.h"

namespace {

constexpr double DRAWN_FOR = 1536;  // width of the screen on which the cross has its own size

Ref<Texture> crossPicture() {
  // A file that is missing or cannot be decoded gives a null texture.
  const auto bytes = installed::read("assets/program/CloseBtn.png");
  const auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
  return picture ? Texture::fromPicture(*picture, true) : nullptr;
}

}  // namespace

PromoOverlay::PromoOverlay(const Picture& picture, std::string storeId)
    : picture_(Texture::fromPicture(picture, true)), storeId_(std::move(storeId)) {}

void PromoOverlay::build() {
  const auto picture = addChild(make<Image>(picture_));
  picture->setWidth(KVMobileUtils::WIDTH);
  picture->setHeight(KVMobileUtils::HEIGHT);
  closeButton_ = addChild(make<Image>(crossPicture()));
  // The shorter side counts, so turning the screen keeps the size: 768 by 1024 draws the cross at
  // half scale.
  closeButton_->setScale(std::min(KVMobileUtils::WIDTH, KVMobileUtils::HEIGHT) / DRAWN_FOR);
  onTouch.connect(bind(this, &PromoOverlay::onTouched));
  services().banner->stepAside();
}

void PromoOverlay::onTouched(const TouchEvent& event) {
  const Touch* touch = event.touch(this);
  if (!touch || touch->phase != TouchPhase::ended) return;
  // Without a store id a tap on the picture only closes it, like the cross.
  if (touch->target != closeButton_ && !storeId_.empty()) KVMobileUtils::showAppInStore(storeId_);
  dispose();
  services().banner->comeBack();
}
