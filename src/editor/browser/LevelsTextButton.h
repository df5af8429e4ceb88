#pragma once
#include "ui/buttons/TouchButton.h"

// The square button of one page of the browser.
class LevelsTextButton : public TouchButton {
 public:
  static constexpr int SIDE = 100;  // design units
  // Four bars of a picture of the editor, along the edges of such a button.
  static Ref<Container> createFrame(const std::string& picture, Colour tint = 0xFFFFFF);

  LevelsTextButton(int page, Callback touchFunction)
      : TouchButton("brownSquare", "", std::nullopt, std::move(touchFunction)), pagNum(page) {}

  const int pagNum;

 private:
  void createButtonBack() override;
  void createInButtonContent() override;
};
