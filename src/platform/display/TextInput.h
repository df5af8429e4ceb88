#pragma once
#include "platform/display/Container.h"
#include "platform/display/TextField.h"
#include "platform/display/Touch.h"

class Shapes;
struct KeyPress;

// One line that the player types. A tap gives focus; Return or a touch elsewhere ends it.
class TextInput : public Container {
 public:
  TextInput(double width, double height, int maxCharacters, Colour colour, double fontSize);
  void build() override;
  void dispose() override;
  const std::string& text() const { return text_; }
  void setText(std::string text);  // raises no change
  void centreText();               // until the next change
  bool hasFocus() const { return focused_; }
  void setFocus(bool focused);
  Signal onChange;  // after every change by typing

 protected:
  void leftStage() override;

 private:
  void touched(const TouchEvent& event);
  void touchedSomewhere(Point place);
  void typed(const std::string& text);
  void pressed(KeyPress& key);
  void show();
  void placeText(double left);

  double boxWidth_, boxHeight_;
  int maxCharacters_;
  Colour colour_;
  double fontSize_;
  bool focused_ = false;
  std::string text_;
  Ref<TextField> field_;
  Ref<Shapes> caret_;
};
