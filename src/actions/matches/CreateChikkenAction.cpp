/*
 * Works out how many chicks the matched eggs are worth and on which cells they will stand, then
 * crushes the eggs and creates the chicks after a short wait. The plan is made while the eggs are
 * still on the grid; it passes from run() to hatch() in chicks_, and the crushed eggs in shells_.
 */
#include "actions/matches/CreateChikkenAction.h"

#include "actions/matches/BackBreakableAction.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/gravity/TileManagerSec.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {

constexpr double HATCH_TIME = 0.2, REST = 0.2;
constexpr int EGGS_LOST = 2;

// One chick a cell around the egg at `centre`. More chicks than cells are dealt to all cells but the last.
std::vector<StoneInfo> spreadChicks(int count, const Stones& eggs, int centre) {
  const int all = int(eggs.size()), used = std::min(count, all);
  // Centres the chicks on the nest but keeps them within the match: 5 eggs, 3 chicks and a centre
  // of 4 give 4 - 1 = 3, cut to 2, so cells 2 to 4 are used.
  const int first = std::clamp(centre - used / 2, 0, all - used);
  std::vector<StoneInfo> chicks;
  for (int i = first; i < first + used; ++i) {
    chicks.push_back({.col = eggs[i]->col,
                      .row = eggs[i]->row,
                      .type = TilesInfo::TILE_SPEC_FROM_ONE,
                      .isNeedAnimateAppearance = true,
                      .isDouble = true,
                      .doubleCounter = 1});
  }
  // With 7 chicks for 5 cells the two extra ones go to the first two, which then count 2 each. The
  // max keeps a single cell from causing a division by zero.
  for (int extra = 0; extra < count - used; ++extra) ++chicks[extra % std::max(1, used - 1)].doubleCounter;
  return chicks;
}

}  // namespace

void CreateChikkenAction::run() {
  const Stones eggs = match_.getVecTilesFromCoords();
  // Starting below zero takes the loss off the sum: eggs that count 1, 1 and 2 give 4 - 2 = 2
  // chicks. Locked eggs add nothing.
  int count = -EGGS_LOST;
  for (const auto& egg : eggs) count += egg->lockCount() > 0 ? 0 : egg->tileCounter();
  const auto nest = Solver::getInstance().matchesMan.getBoosterCreationInfo(eggs, first_, second_, {}, 0);
  if (count > 0 && nest) {
    // Were the nest not among the eggs, this would be the number of eggs, and spreadChicks() would
    // fall back on the last cells.
    const auto centre = std::ranges::find(eggs, Cell{nest->col, nest->row}, &StoneBase::coordinats);
    chicks_ = spreadChicks(count, eggs, int(centre - eggs.begin()));
  }

  for (const auto& egg : eggs) {
    if (egg->lockCount() > 0) {
      handler().removeLockCounters(egg);
      continue;
    }
    if (match_.needBreakeChoko) addAndStart(make<BackBreakableAction>(egg->col, egg->row));
    loc()->tileManager->remTileByMatchFromMath(egg);
    egg->crush();
    shells_.push_back(egg);
  }
  continueAfter(HATCH_TIME, bind(this, &CreateChikkenAction::hatch));
}

void CreateChikkenAction::hatch() {
  // Eggs worth two or less leave no chicks, but the sound and the rest still follow.
  if (!chicks_.empty()) addAndStart(make<CreateSpecStonesAction>(chicks_, shells_));
  loc()->bearsSound->playSound();
  endAfter(REST);
}
