#pragma once
#include "app/screens/Screen.h"

class TouchButton;

// The level map.
class LevelPackCloud : public Screen {
 public:
  explicit LevelPackCloud(bool needMoveIcon = false, int lastPlayLevel = -1, bool isFinalLevel = false,
                          bool isFromGamePlay = false);
  bool isPlayLevelPressed = false;
  void onTyrShowDiamodsDialog() {}  // not there yet
  void add() override;
  void destroy() override;
  // Another dialog is open: the map opens none of its own.
  void setDialogOn() {}
  // not there yet
  void updateButtons() {}
  void checkToHideAwesomeIcon() {}

 private:
  void onHome();
  Ref<TouchButton> homeButton_;
};
