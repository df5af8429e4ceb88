#pragma once
#include <string>
#include <vector>

#include "board/Plan.h"
#include "platform/data/Xml.h"
#include "rules/levels/LevelData.h"

// The levels and their plan as they stand in assets/, without a build of the content; or a draft of both
// files in another folder.
std::string shippedFolder();
std::vector<LevelData> shippedLevels(const std::string& folder = shippedFolder());
Plan shippedPlan(const std::string& folder = shippedFolder());
XmlElement shippedLessons();

// Sets moveCount, pointsToOneStar and percents of that level, and leaves every other byte of the list alone.
void writeMovesAndStars(const LevelData& level, const std::string& folder);
