/*
 * Turns a swap of two boosters into the one action that plays their combined effect. run() uses up
 * the second stone, picks the action by the match's pair type and starts it. The first stone is
 * left for that action to deal with on its own cell.
 */
#include "actions/boosters/MegaBoosterAction.h"

#include "actions/boosters/ColorKillerBombAction.h"
#include "actions/boosters/CrossBombAction.h"
#include "actions/boosters/pairs/BigBombAction.h"
#include "actions/boosters/pairs/CrossPLBombMegaBoostAction.h"
#include "actions/boosters/pairs/HorTreeCrossBombAction.h"
#include "actions/boosters/pairs/HorizontalPLBombMegaBoostAction.h"
#include "actions/boosters/pairs/MegaColorKillerAction.h"
#include "actions/boosters/pairs/MegaCrossBombAction.h"
#include "actions/boosters/pairs/VerTreeCrossBombAction.h"
#include "actions/boosters/pairs/VerticalPLBombMegaBoostAction.h"
#include "rules/levels/GamePlayConfig.h"

void MegaBoosterAction::run() {
  // The flag also travels on inside oneMatch_, so the started action can apply it to its own cell.
  useUpBooster(secStone_, oneMatch_.needBreakeChoko);
  if (const auto combination = createCombination()) addAndStart(combination);
  // Counts from now and does not depend on how long the started action takes.
  endAfter(GamePlayConfig::MEGA_BOOSTER_WAITE_TIME);
}

Ref<BaseAction> MegaBoosterAction::createCombination() const {
  switch (oneMatch_.megaBoosterType) {
    case OneMatchData::MEGA_BOOSTER_MEGABOMB:
      return make<BigBombAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_MBOMB_HORIZ:
      return make<HorizontalPLBombMegaBoostAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_MBOMB_VERTIC:
      return make<VerticalPLBombMegaBoostAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_MBOMB_CROSS:
      return make<CrossPLBombMegaBoostAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_CROSS:
      // Both stones go along because LineBombAction works out from them whether it is a pair, and
      // only a pair fires when the stone on the cell cannot be activated.
      return make<CrossBombAction>(oneMatch_, firstStone_, secStone_);
    case OneMatchData::MEGA_BOOSTER_HOR_PL_CROSS:
      return make<HorTreeCrossBombAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_VERT_PL_CROSS:
      return make<VerTreeCrossBombAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_MEGACROSS:
      return make<MegaCrossBombAction>(oneMatch_);
    case OneMatchData::MEGA_BOOSTER_MEGACOLOR:
      return make<MegaColorKillerAction>(oneMatch_);
    // One class serves all four colour pairs: it receives both stones and so needs no type of its
    // own here.
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_BOMB:
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_HORIZ:
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_VERT:
    case OneMatchData::MEGA_BOOSTER_COLOR_PL_CROSS:
      return make<ColorKillerBombAction>(firstStone_, secStone_, oneMatch_);
    // The second booster is still used up and the wait still runs, but nothing is started.
    case OneMatchData::MEGA_BOOSTER_NONE:
      break;
  }
  return nullptr;
}
