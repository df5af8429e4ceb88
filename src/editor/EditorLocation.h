#pragma once
#include "platform/base/Object.h"

class Engine;
class LevelLayers;

// The level editor; there is one only while it is open.
class EditorLocation : public Object {
 public:
  static Ref<EditorLocation> instance();
  static Ref<EditorLocation> createInstance();
  static void destroyInstance();

  Ref<Engine> engine;
  Ref<LevelLayers> layers;
};
