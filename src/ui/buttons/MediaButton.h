#pragma once
#include "ui/buttons/TwoPathTouchButton.h"

// A switch: a small cross marks it while it is off.
class MediaButton : public TwoPathTouchButton {
 public:
  using TwoPathTouchButton::TwoPathTouchButton;
  void setStateEnabled(bool on);

 private:
  Ref<Node> offMark_;
};
