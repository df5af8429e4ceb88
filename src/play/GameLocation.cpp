#include "play/GameLocation.h"

namespace {
Ref<GameLocation> location;
}

Ref<GameLocation> GameLocation::instance() { return location; }

Ref<GameLocation> GameLocation::createInstance() { return location = make<GameLocation>(); }

void GameLocation::destroyInstance() { location = nullptr; }
