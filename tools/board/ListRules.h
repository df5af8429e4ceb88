#pragma once
#include <string>
#include <vector>

#include "board/Plan.h"
#include "rules/levels/LevelData.h"

// Where the ups and downs of the plan go wrong.
std::vector<std::string> brokenRhythm(const Plan& plan);
// Where levels are too much alike. Shares of the whole list are judged once every planned level is there.
std::vector<std::string> brokenVariety(const std::vector<LevelData>& levels, const Plan& plan);
