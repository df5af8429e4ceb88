#pragma once
#include <string>

#include "rules/levels/LevelData.h"

// Why the level's lesson cannot be followed on its board; empty when it can, or when it has none. A lesson
// opens cells and asks for one swap; it has to work, and nothing else may match before the next one.
std::string lessonFault(const LevelData& level);
