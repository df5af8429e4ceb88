#pragma once
#include "ui/buttons/TouchButton.h"

// Two display objects, one on the other. Darkens, or is squashed, when pressed.
class TwoDisplaysButton : public TouchButton {
 public:
  TwoDisplaysButton(Ref<Node> back, Ref<Node> front, std::optional<Point> position, Callback touchFunction,
                    bool needColored = true);

 protected:
  void createButtonBack() override;
  void createInButtonContent() override;
  void onButtonTouch() override;
  void onButtonUnTouch() override;

 private:
  Ref<Node> back_, front_;
  bool needColored_;
};
