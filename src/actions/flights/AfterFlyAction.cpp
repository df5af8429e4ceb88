/*
 * Hits the stone on one target cell, or replaces it by a booster if the sweep creates something.
 * The stone is looked up when the action runs, as the cell may have changed during the flight; an
 * empty cell or a crushed stone is passed over, and the action still ends after its rest.
 */
#include "actions/flights/AfterFlyAction.h"

#include "actions/CreateStonesData.h"
#include "actions/effects/StonesAnimator.h"
#include "framework/sound/SoundNames.h"
#include "play/GameLocation.h"
#include "rules/grid/Solver.h"

namespace {
constexpr double REST = 0.2;
}

AfterFlyAction::AfterFlyAction(const ColorKillerData& sweep, int index) : cell_(sweep.killCoords.at(index)) {
  // Without the flag creationType_ stays empty, which run() reads as a plain hit.
  if (sweep.needCreateSomefing) creationType_ = sweep.creationType;
}

void AfterFlyAction::run() {
  if (const auto stone = Solver::getInstance().getStonePnt(cell_); stone && !stone->isCrushed) {
    creationType_ ? turnIntoBooster(stone) : take(stone);
  }
  endAfter(REST);
}

void AfterFlyAction::take(const Ref<StoneBase>& stone) {
  // Asked before the hit, so that the answer describes the stone as it was.
  const bool hatches = stone->type == TilesInfo::TILE_SPEC_ONE && stone->canBoosterDeleteTile();
  hitStone(stone);
  if (!hatches) return;
  playSound(SoundNames::SND_EndLvlBomb);
  loc()->tilesAnim->animateTileAfterRefarbColor(cell_);
}

void AfterFlyAction::turnIntoBooster(const Ref<StoneBase>& stone) {
  if (!tryRemStoneByBooster(stone)) return;
  playSound(SoundNames::SND_EndLvlBomb);
  const StoneInfo booster{
      .col = cell_.col, .row = cell_.row, .type = *creationType_, .isNeedAnimateAppearance = true};
  crNewMatchDataForOneStone(stone, OneMatchData::TILE_AFTER_CK_CHANGE_BOOSTER,
                            std::make_shared<CreateStonesData>(CreateStonesData{{booster}, {stone}, true}));
}
