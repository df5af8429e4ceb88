/*
 * A bare holder of one Screen reference, which its users set directly.
 */
#pragma once
#include "platform/base/Object.h"

class Screen;

class ScreenManager : public Object {
 public:
  Ref<Screen> currentScreen;
};
