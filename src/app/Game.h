#pragma once
#include "platform/display/Container.h"

// The root of the display tree. Starts the application, ticks it every frame, and starts it anew.
class Game : public Container {
 public:
  // The running root.
  static Ref<Game> instance();
  void launchApp();
  // Tears the application down and starts it again, in a turn of its own: the caller may be part of
  // what goes.
  void desApp();

 private:
  void update();
  void restart();
};
