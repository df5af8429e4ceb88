#pragma once
#include <vector>

#include "rules/levels/LevelData.h"

// The levels as they stand in assets/, without a build of the content.
std::vector<LevelData> shippedLevels();
