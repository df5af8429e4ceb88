#pragma once
#include "framework/Controller.h"

// Colour platforms: once after every counted move they repaint what stands on them.
class ColorChangePlatformManager : public Controller {
 public:
  bool _isCanColorChange = false;  // a move has been counted
  bool _isUserTurn = false;        // the player has acted

  bool isHaveColorChangePlatform();  // starts the repaints that are due; whether there are any
};
