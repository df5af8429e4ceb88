#pragma once
#include "ui/buttons/TouchButton.h"

// A picture on a display object. A callback with one parameter gets the button's id.
class DisplObjTouchButton : public TouchButton {
 public:
  DisplObjTouchButton(Ref<Node> back, std::string innerTextureName, std::optional<Point> position,
                      Callback touchFunction, Ref<Atlas> atlas = nullptr, bool needColored = true,
                      int btnId = -1);
  const int btnId;

 protected:
  void createButtonBack() override;
  void onTouch() override { callBack(btnId); }
  void onButtonTouch() override;
  void onButtonUnTouch() override;

 private:
  Ref<Node> back_;  // or none
  bool needColored_;
};
