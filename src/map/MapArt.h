#pragma once
#include "platform/base/Object.h"

class Atlas;
class LibraryBrisel;

// The map is too long for one atlas: each of its three stretches has its own pictures, movies and digits.
struct MapArt {
  Ref<Atlas> atlas;
  Ref<LibraryBrisel> library;
  const char* font = "";

  static MapArt of(int atlasId);  // 0, 1 or 2; any other has none
};
