#pragma once
#include "rate/LevelRating.h"

// The pass rates of both players along the journey, before the bands.
void drawCurve(const std::vector<LevelRating>& ratings, const std::string& path);
// The first boards as the game shows them, some to a picture; answers the names of the files.
std::vector<std::string> drawSheets(const std::vector<LevelData>& levels, const Plan& plan,
                                    const std::string& folder);
