#pragma once
#include <string>

#include "platform/display/Image.h"
#include "rules/levels/LevelData.h"

// A still picture of a level's board.
namespace Thumbnail {

// Why the board cannot be built; empty when it can. Objects of an unknown kind are merely left out.
std::string faultOf(LevelData level);
// In the middle of a square with that side, in stage units. The board is set up in the solver, so no level
// may be open; and the program must be active.
Ref<Image> draw(const LevelData& level, double side);

}  // namespace Thumbnail
