/*
 * Runs the blast of a booster pair. run() plays the sound, uses up the booster on the centre,
 * calls the subclass's blast() and sets the time to the end. The subclass combines hitArea(),
 * which strikes at once, with fireRow() and fireColumn(), whose rays go on as actions of their
 * own.
 */
#include "actions/boosters/pairs/CombinationAction.h"

#include "actions/boosters/DirectArrowAction.h"
#include "actions/effects/EffectBasicBombExplosion.h"
#include "actions/effects/EffectRayExposion.h"
#include "basics/SimpleCache.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {
constexpr int REACH = 2;  // cells
}

void CombinationAction::run() {
  playSound(sound_);
  if (const auto stone = Solver::getInstance().getStonePnt(centre_)) useUpBooster(stone, breaksBack_);
  blast();
  endAfter(seconds_);
}

void CombinationAction::hitArea(Except except) {
  const bool skipsRow = except == Except::row || except == Except::rowAndColumn;
  const bool skipsColumn = except == Except::column || except == Except::rowAndColumn;
  for (int down = -REACH; down <= REACH; ++down) {
    for (int right = -REACH; right <= REACH; ++right) {
      // The centre is skipped in every case. Except::row leaves out 5 of the 25 cells, and
      // Except::rowAndColumn leaves out 9, so 16 remain.
      if ((down == 0 && (skipsRow || right == 0)) || (right == 0 && skipsColumn)) continue;
      const auto stone = Solver::getInstance().getStonePnt(centre_ + Cell{right, down});
      if (!stone) continue;
      // Only the four diagonal neighbours of the centre show a burst.
      if (std::abs(right) == 1 && std::abs(down) == 1)
        loc()->_bombExplosion->get()->startAt(stone->coordinats());
      hitStone(stone);
    }
  }
  handler().startActions();
}

// Rays do not visit their start. With the centre on {4, 4}, fireRow(-1) passes over {4, 3}, which
// is left to a ray along the column.
void CombinationAction::fireRow(int offset) const {
  const Cell start = centre_ + Cell{0, offset};
  EffectRayExposion::horizontal(start, offset == 0);
  DirectArrowAction::send(start, {DirectArrowAction::DIR_LEFT, DirectArrowAction::DIR_RIGHT});
}

void CombinationAction::fireColumn(int offset) const {
  const Cell start = centre_ + Cell{offset, 0};
  EffectRayExposion::vertical(start, offset == 0);
  DirectArrowAction::send(start, {DirectArrowAction::DIR_UP, DirectArrowAction::DIR_DOWN});
}
