/*
 * Keeps the screen that is to be stepped; frames pass without effect before init() and while no
 * screen is set.
 */
#pragma once
#include "platform/base/Object.h"

class Screen;

// Steps the current screen once a frame.
class AppLooper {
 public:
  void init() { needUpdate_ = true; }
  void onNewScreenAdded(Ref<Screen> screen) { currentScreen_ = std::move(screen); }
  // Gives up the looper's own reference only; other holders keep the screen.
  void destroyCurrentScreen() { currentScreen_ = nullptr; }
  void onEnterFrame();

 private:
  Ref<Screen> currentScreen_;
  bool needUpdate_ = false;
};
