#pragma once
#include <string>
#include <vector>

#include "board/Plan.h"
#include "rules/levels/LevelData.h"

// Where the ups and downs of the plan go wrong and where levels are too much alike, a line for each. Shares
// of the whole list are judged once every planned level is there.
std::string brokenListRulesText(const std::vector<LevelData>& levels, const Plan& plan);
