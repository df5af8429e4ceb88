#pragma once
#include "app/screens/Screen.h"
#include "app/screens/ScreenNames.h"

// The level browser: not there yet.
class Levels : public Screen {
 public:
  Levels() : Screen(ScreenNames::LEVELS) {}
};
