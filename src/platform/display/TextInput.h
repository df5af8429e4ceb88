#pragma once
#include "platform/display/TextField.h"
#include "platform/display/Container.h"

// One line that the player types. A tap gives focus; Return or a touch elsewhere ends it.
class TextInput : public Container {
 public:
  TextInput(double width, double height, int maxCharacters, Colour colour, double fontSize);
  void build() override;
  const std::string& text() const { return text_; }
  void setText(std::string text);  // raises no change
  bool hasFocus() const;
  Signal onChange;  // after every change by typing

 private:
  double boxWidth_, boxHeight_;
  int maxCharacters_;
  Colour colour_;
  double fontSize_;
  std::string text_;
  Ref<TextField> field_;
};
