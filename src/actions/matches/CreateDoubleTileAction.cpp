/*
 * Merges two pieces into one that holds the sum of their counters, and shows a bubble movie if
 * either of them had a bubble.
 */
#include "actions/matches/CreateDoubleTileAction.h"

#include "actions/effects/AnimationHelper.h"
#include "board/stones/Stone.h"
#include "framework/sound/SoundNames.h"

namespace {
constexpr double SOUND_DELAY = 0.05;
constexpr int FULLEST = 3;  // more eggs than this hatch
}  // namespace

void CreateDoubleTileAction::run() {
  if (first_->bubbleCount() > 0 || second_->bubbleCount() > 0) {
    AnimationHelper::play("bubble_add", shown(first_)->getPositionGlobal());
  }
  playSoundAfter(SOUND_DELAY, SoundNames::SND_MatchDouble);
  MergeAction::run();
}

StoneInfo CreateDoubleTileAction::mergedStone() const {
  StoneInfo merged{.type = first_->type, .doubleCounter = first_->tileCounter() + second_->tileCounter()};
  // Eggs of 1 and 2 make 3 and stay an egg; 2 and 2 make 4, so the type changes and the count is
  // cut to 3. Other types keep the full sum.
  if (merged.type == TilesInfo::TILE_SPEC_ONE && merged.doubleCounter > FULLEST) {
    merged.type = TilesInfo::TILE_SPEC_FROM_ONE;
    merged.doubleCounter = FULLEST;
  }
  // Tested on the final type, so it also holds for two pieces that had this type before.
  merged.isNeedAnimateAppearance = merged.type == TilesInfo::TILE_SPEC_FROM_ONE;
  return merged;
}
