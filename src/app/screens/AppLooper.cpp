/*
 * Passes each frame on to the current screen.
 */
#include "app/screens/AppLooper.h"

#include "app/screens/Screen.h"

void AppLooper::onEnterFrame() {
  // The local copy keeps the screen alive even if step() makes the looper drop it.
  if (const auto screen = currentScreen_; screen && needUpdate_) screen->step();
}
