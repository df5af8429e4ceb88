/*
 * Adds a sound to the merge of the base class and describes the jam that comes out of it.
 */
#include "actions/matches/CreateBottleJamTileAction.h"

#include "framework/sound/SoundNames.h"
#include "rules/grid/StoneGrid.h"

namespace {
constexpr double SOUND_DELAY = 0.01;
}

void CreateBottleJamTileAction::run() {
  playSoundAfter(SOUND_DELAY, SoundNames::SND_MatchBottle);
  MergeAction::run();
}

StoneInfo CreateBottleJamTileAction::mergedStone() const {
  // The larger of the two counters is kept, not their sum: 2 and 1 give 2.
  return {.type = StoneGrid::getJamColor(*first_, *second_),
          .isNeedAnimateAppearance = true,
          .doubleCounter = std::max(first_->tileCounter(), second_->tileCounter())};
}
