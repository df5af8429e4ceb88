/*
 * Replaces the stone on one target cell by a new one of the sweep's colour. The old stone is
 * removed and crushed before the action that creates its successor starts. Whether or not a stone
 * was there, the handler's count is then tested, and at zero or less all colours are reported as
 * changed.
 */
#include "actions/flights/AfterFlyRrefarb.h"

#include "actions/effects/StonesAnimator.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "play/GameLocation.h"
#include "play/gravity/TileManagerSec.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {
constexpr double REST = 0.2;
}

AfterFlyRrefarb::AfterFlyRrefarb(const ColorKillerData& sweep, int index)
    : cell_(sweep.killCoords.at(index)) {
  if (sweep.needCreateSomefing) color_ = sweep.creationType;
}

void AfterFlyRrefarb::run() {
  if (const auto stone = Solver::getInstance().getStonePnt(cell_); stone && !stone->isCrushed && color_) {
    // Filled while the old stone still stands, because its bubble count and tile counter pass to
    // the new one.
    const StoneInfo painted{.col = cell_.col,
                            .row = cell_.row,
                            .type = *color_,
                            .bubleNum = stone->bubbleCount(),
                            .isDouble = true,
                            .doubleCounter = stone->tileCounter()};
    loc()->tileManager->remTileByMatchFromMath(stone);
    stone->crush();
    addAndStart(make<CreateSpecStonesAction>(std::vector{painted}, Stones{stone}));
    loc()->tilesAnim->animateTileAfterRefarbColor(cell_);
  }
  // Also without a stone: the painter waits for its last particle.
  if (handler()._colorChangedStones <= 0) handler().allColorsAreChanged.dispatch();
  endAfter(REST);
}
