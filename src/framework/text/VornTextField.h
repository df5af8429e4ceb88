#pragma once
#include "platform/display/TextField.h"

using Align = Node::Horizontal;

// A text that keeps to its greatest width (design units, -1: none) and its alignment when it changes.
class VornTextField : public TextField {
 public:
  VornTextField(std::string text, const std::string& font, double fontSize, Colour colour,
                Align alignHor = Align::left, int maxWidth = -1)
      : TextField(std::move(text), font, fontSize, colour), alignHor_(alignHor), maxWidth_(maxWidth) {}
  void build() override { updateTextPos(); }
  void setText(std::string text) override;
  void updateTextPos();

 private:
  Align alignHor_;
  int maxWidth_;
};
