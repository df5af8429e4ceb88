#pragma once
#include <string>
#include <vector>

#include "rules/levels/LevelData.h"

// What is wrong with the places of things on a level's board. The level's grids are of one size.
std::vector<std::string> brokenBoardRules(const LevelData& level);

std::string placeText(Cell cell);  // " at 2,3"

// Lets stones fall and new ones come until the solver's board is still.
void settleBoard();
