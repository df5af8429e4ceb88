/*
 * Squeezes a text sideways when it is wider than its limit, then sets the pivot that its alignment
 * needs.
 */
#include "framework/text/VornTextField.h"

#include "basics/DeviceAdapt.h"

void VornTextField::setText(std::string text) {
  TextField::setText(std::move(text));
  updateTextPos();
}

void VornTextField::updateTextPos() {
  // Measured in the text's own space, so an earlier squeeze does not count.
  const double natural = getBounds(this).width;
  const double widest = DeviceAdapt::adaptSize(maxWidth_);
  setScaleX(maxWidth_ != -1 && natural > widest ? widest / natural : 1);
  alignPivot(alignHor_, Vertical::top);
}
