#pragma once
#include "app/screens/Screen.h"

class TouchButton;

// The level map.
class LevelPackCloud : public Screen {
 public:
  LevelPackCloud();
  void add() override;
  void destroy() override;
  // Another dialog is open: the map opens none of its own.
  void setDialogOn() {}

 private:
  void onHome();
  Ref<TouchButton> homeButton_;
};
