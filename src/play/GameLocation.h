#pragma once
#include "platform/base/Clock.h"

class Engine;
class LevelLayers;

// The played level; there is one only while a level is shown.
class GameLocation : public Object {
 public:
  static Ref<GameLocation> instance();
  static Ref<GameLocation> createInstance();
  static void destroyInstance();

  Ref<Engine> engine;
  Ref<LevelLayers> layers;
  Ref<Clock> gameJuggler;  // on the main clock unless the level is paused
};
