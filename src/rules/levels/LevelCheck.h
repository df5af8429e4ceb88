#pragma once
#include <string>

#include "rules/levels/LevelData.h"

// Why a level from outside cannot be put on the board; empty for a sound one.
std::string levelFault(const LevelData& level);
