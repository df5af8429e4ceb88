#pragma once
#include "rules/levels/LevelData.h"

// A level that the game would accept, with any mix of cells in any places: no level maker would ship it, and
// often it cannot be won. The same seed gives the same level.
LevelData randomLevel(unsigned long long seed);
