#pragma once
#include "ui/buttons/TouchButton.h"

// A label on a plain rectangle, for the error window.
class BugButton : public TouchButton {
 public:
  // Width and height in design units; the text size is used as it is.
  BugButton(std::string text, Callback touchFunction, int width, int height, double size);

 protected:
  void createButtonBack() override;
  void createInButtonContent() override;

 private:
  std::string text_;
  double buttonWidth_, buttonHeight_, size_;
};
