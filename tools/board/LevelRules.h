#pragma once
#include <string>
#include <vector>

#include "rules/levels/LevelData.h"

// What is wrong with a level of the shipped list, as far as it shows without playing it.
std::vector<std::string> brokenRules(const LevelData& level);
std::string brokenRulesText(const std::vector<LevelData>& levels);  // a line for each, with its level

// What it has to be: all goal counts and 4 for each move.
int pointsToOneStarOf(const LevelData& level);
