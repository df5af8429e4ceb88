#include "play/GameLocation.h"

namespace {

Ref<GameLocation>& holder() {
  static Ref<GameLocation> level;
  return level;
}

}  // namespace

Ref<GameLocation> GameLocation::instance() { return holder(); }
