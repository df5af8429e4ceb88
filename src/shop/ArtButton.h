#pragma once
#include <string>

#include "platform/base/Callback.h"
#include "platform/base/Geometry.h"

class TouchButton;

// A kind of wide button: a static movie of the menu library with a white label. Design units.
struct ArtButton {
  const char* art;
  int labelSize, labelWidth;

  // The place is that of the top-left corner at that scale.
  Ref<TouchButton> create(const std::string& label, Point place, double scale, Callback onPressed) const;
};

inline constexpr ArtButton BUY_BUTTON{"BuyGBtnBig", 72, 244};
