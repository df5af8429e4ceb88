#pragma once
#include "data/Build.h"

// Sizes of the running stage.
class Main {
 public:
  static inline bool& DEV_MODE = Build::isDeveloper;
  static inline double stageWidth = 768, stageHeight = 1366;  // stage units
  static inline double scaleX = 1, scaleY = 1;                // of the root
};
