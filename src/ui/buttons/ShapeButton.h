#pragma once
#include "framework/MSprite.h"
#include "platform/display/Shapes.h"

// A plain rectangle that calls back at the very press, and is white until the finger is lifted.
class ShapeButton : public MSprite {
 public:
  static constexpr Colour BTN_RED = 0xFF0000, BTN_WHITE = 0xFFFFFF, BTN_BLACK = 0x000000;
  static constexpr Colour BTN_DARK = 0x1A1C28, BTN_GREY = 0xCCCCCC;

  // In stage units.
  ShapeButton(Rect rectangle, Callback onPressed, Colour colour = BTN_GREY)
      : MSprite(true), rec_(rectangle), colour_(colour), onPressed_(std::move(onPressed)) {}
  void build() override;

 protected:
  virtual void contentCreation();
  void pressHandler() override;
  void clickHandler() override;

  const Rect rec_;
  const Colour colour_;

 private:
  Callback onPressed_;
  Ref<Shapes> shape_;
};
