#pragma once
#include "ui/buttons/TouchButton.h"

// A round place for a booster, with a badge for its stock. One that is not available yet is empty and
// takes no touches.
class BonusButton : public TouchButton {
 public:
  BonusButton(std::string iconTextureName, std::optional<Point> position, bool available,
              Callback touchFunction = {});
  // The badge that carries the number, or the plus that offers more; at first both are there.
  void showCircleImage();
  void showPlusImage();
  void setVisibilityCircleImage(bool visible);

 protected:
  void createButtonBack() override;
  void createInButtonContent() override {}
  void onButtonTouch() override;

 private:
  bool available_;
  Ref<Node> back_, icon_, circle_, plus_;
};
