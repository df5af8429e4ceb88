#pragma once
#include "rules/player/TextKeys.h"
#include "ui/faces/DOsBntFrontTextBase.h"

class TouchButton;

// A label, a diamond and a price.
class BuyButton : public DOsBntFrontTextBase {
 public:
  explicit BuyButton(int price, const char* label = TextKeys::TXT_GetItFor) : price_(price), label_(label) {}
  // The wide green button with this face; its top left corner is in design units.
  Ref<TouchButton> createButton(std::optional<Point> position, Callback onPressed);

 protected:
  void initGraphics() override;

 private:
  const int price_;
  const char* const label_;
};
