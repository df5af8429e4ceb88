#pragma once
#include <string>

#include "rules/levels/EditingLevelData.h"

// Why a level from outside cannot be played; empty for a sound one.
std::string levelFault(const LevelData& level);
// The part of it that keeps the level from being put on the board.
std::string boardFault(const LevelData& level);
// The other part, for a level that can be: what its maker has to change, or the board never comes to rest.
std::string endlessFault(const EditingLevelData& level);
