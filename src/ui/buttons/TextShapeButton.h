/*
 * A rectangle button with a text on it; the text waits in text_ until contentCreation() makes the
 * label, so setText() can be called only after build().
 */
#pragma once
#include "ui/buttons/ShapeButton.h"

class TextField;

class TextShapeButton : public ShapeButton {
 public:
  TextShapeButton(Rect rectangle, std::string text, Callback onPressed, int textSize = 70,
                  Colour colour = BTN_GREY)
      : ShapeButton(rectangle, std::move(onPressed), colour), text_(std::move(text)), textSize_(textSize) {}
  // The new text starts where the old one did.
  void setText(const std::string& text);

 protected:
  void contentCreation() override;

 private:
  std::string text_;
  int textSize_;
  Ref<TextField> label_;
};
