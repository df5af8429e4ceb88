#pragma once
#include "ui/buttons/TouchButton.h"

class TextField;

// A text on a stretched picture. Sizes are design units; -1: as the picture or the font has it.
class TextButton : public TouchButton {
 public:
  // A squeezed label keeps some room on both sides.
  TextButton(std::string backTextureName, std::optional<Point> position, std::string text,
             Callback touchFunction, double width = -1, double height = -1, int textSize = -1,
             Ref<Atlas> atlas = nullptr, Colour labelColour = 0xFFFFFF, bool squeeze = false);
  // The new text starts where the old one did.
  virtual void setText(const std::string& text);

 protected:
  void createButtonBack() override;
  void createInButtonContent() override;
  void fitLabel(double buttonWidth);

  Ref<TextField> label_;
  int maxTextWidth_ = -1;

 private:
  std::string text_;
  double width_, height_;
  int textSize_;
  Colour labelColour_;
  bool squeeze_;
};
