/*
 * Plays the match sound, then treats each stone by its locks, and stays open for the tile removal
 * time so that the clearing can be seen.
 */
#include "actions/matches/SimpleMatchAction.h"

#include "actions/matches/BackBreakableAction.h"
#include "actions/matches/Clearing.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/levels/GamePlayConfig.h"

std::string SimpleMatchAction::name() const {
  return match_.type == OneMatchData::TYPE_SIMPLE ? "SimpleMatch+simple_match"
                                                  : "SimpleMatch+activated_by_booster_match";
}

void SimpleMatchAction::run() {
  loc()->matchSound->playSound();
  for (const auto& stone : match_.getVecTilesFromCoords()) {
    // A locked stone only has its locks reduced: it is not cleared, and it does not break the back
    // tile under it either.
    if (stone->lockCount() > 0) {
      handler().removeLockCounters(stone);
      continue;
    }
    clearMatchedStone(stone);
    if (match_.needBreakeChoko) addAndStart(make<BackBreakableAction>(stone->col, stone->row));
  }
  endAfter(GamePlayConfig::TILE_REMOVE_TIME);
}
