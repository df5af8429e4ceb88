/*
 * Steps the current screen on each frame, as long as updates are wanted.
 */
#include "app/AppLooper.h"

#include "app/Screen.h"

void AppLooper::onEnterFrame() {
  if (const auto screen = currentScreen_; screen && needUpdate_) screen->step();
}
