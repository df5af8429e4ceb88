/*
 * Hangs a fresh mark in the icon layer when switched off, so build() must have made that layer
 * before.
 */
#include "ui/buttons/MediaButton.h"

#include "framework/ImageUtil.h"

namespace {
constexpr Point OFF_MARK{130, 10};  // design units
}

void MediaButton::setStateEnabled(bool on) {
  if (offMark_) std::exchange(offMark_, nullptr)->dispose();
  if (on) return;
  offMark_ = ImageUtil::createTwoVertImages(atlas_, "off_icon_e1", OFF_MARK, 1, 1, 0, true);
  buttonContIcon_->addChild(offMark_);
}
