#pragma once
#include "app/Main.h"
#include "app/screens/Screen.h"
#include "app/screens/ScreenNames.h"
#include "platform/display/Shapes.h"

// Nothing but white: shows what other screens leave behind. Only the cheat menu leads away from it.
class WhiteScreen : public Screen {
 public:
  WhiteScreen() : Screen(ScreenNames::TEST) {}
  void add() override {
    Screen::add();
    const auto white = make<Shapes>();
    white->rect(0, 0, Main::stageWidth, Main::stageHeight, 0xFFFFFF, 1);
    content->addChild(white);
  }
};
