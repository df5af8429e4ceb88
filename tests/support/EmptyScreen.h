#pragma once
#include "app/screens/Screen.h"
#include "app/screens/ScreenNames.h"

// A screen with nothing on it but the game's background.
class EmptyScreen : public Screen {
 public:
  EmptyScreen() : Screen(ScreenNames::TEST) {}
  void add() override {
    Screen::add();
    createBackGround();
  }
};
