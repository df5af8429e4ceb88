/*
 * Shows one text twice, the second copy as a shadow set off vertically. The setters pass each
 * change on to both copies, so they stay alike; after dispose() the setters no longer reach them.
 */
#include "framework/text/DoubleTextField.h"

#include "basics/DeviceAdapt.h"

DoubleTextField::DoubleTextField(Ref<VornTextField> text, Ref<VornTextField> shadow, double distance,
                                 double alpha1, double alpha2)
    : firstText_(std::move(text)),
      secText_(std::move(shadow)),
      distance_(distance),
      textX_(firstText_->x()),
      textY_(firstText_->y()) {
  firstText_->setAlpha(alpha1);
  secText_->setAlpha(alpha2);
}

void DoubleTextField::build() {
  // The shadow goes in first, so that the main text is drawn over it.
  addChild(secText_);
  addChild(firstText_);
  // The main text lies here already; these calls bring the shadow to it, with its offset.
  setX(textX_);
  setY(textY_);
}

void DoubleTextField::setX(double x) {
  textX_ = x;
  // Both references are cleared together, so one check covers the two.
  if (!firstText_) return;
  firstText_->setX(x);
  secText_->setX(x);
}

void DoubleTextField::setY(double y) {
  textY_ = y;
  if (!firstText_) return;
  firstText_->setY(y);
  secText_->setY(y + DeviceAdapt::adaptSize(distance_));
}

void DoubleTextField::setText(const std::string& text) {
  if (!firstText_) return;
  firstText_->setText(text);
  secText_->setText(text);
}

void DoubleTextField::setFontSize(double size) {
  if (!firstText_) return;
  firstText_->setFontSize(size);
  secText_->setFontSize(size);
}

void DoubleTextField::dispose() {
  firstText_ = secText_ = nullptr;
  Container::dispose();
}
