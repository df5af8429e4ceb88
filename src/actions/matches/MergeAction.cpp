/*
 * Takes the matched stones off the grid and hands them to a nested action that removes their
 * pictures and creates the double stone.
 */
#include "actions/matches/MergeAction.h"

#include "actions/matches/CreateSpecStonesAction.h"
#include "play/GameLocation.h"
#include "play/gravity/TileManagerSec.h"

void MergeAction::run() {
  const Stones pair = match_.getVecTilesFromCoords();
  std::vector<StoneInfo> merged;
  for (const auto& stone : pair) {
    loc()->tileManager->remTileByMatchFromMath(stone);
    // If `first_` is not among them, nothing is created.
    if (stone != first_ || !match_.needCreateSomething) continue;
    StoneInfo& info = merged.emplace_back(mergedStone());
    info.col = stone->col;
    info.row = stone->row;
    info.isDouble = true;
  }
  addAndStart(make<CreateSpecStonesAction>(std::move(merged), pair));
  onFinishDelay();
}
