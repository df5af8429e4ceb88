// What matches and boosters do to the obstacles that they reach.
#include <algorithm>

#include "actions/obstacles/ChestActivAction.h"
#include "actions/obstacles/MixerActivationAction.h"
#include "actions/obstacles/SodaActivationAction.h"
#include "board/stones/StoneChest.h"
#include "board/stones/StoneMixer.h"
#include "framework/sound/SingleSound.h"
#include "hud/goals/ElementTaskCell.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"
#include "play/idle/ZephyrTilesManager.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

using M = OneMatchData;
using T = TilesInfo;

namespace {

// Tells whether a matched stone passes its hit on to the stones around it. An empty cell gives
// false, and so does a jar that was the second stone of the swap. Stones marked
// isActivatedByBooster are refused too, which keeps hits from running on from one spent obstacle
// to the next.
bool hitsItsNeighbours(const Ref<StoneBase>& stone, const Ref<StoneBase>& second) {
  return stone && !stone->isBoosterTile() && !stone->downMovable() && !stone->isActivatedByBooster &&
         stone->lockCount() <= 0 && !stone->doubled &&
         !(stone == second && stone->type == T::TILE_SPEC_BOTTLE);
}

// A mixer runs only once, so it waits until it would be counted.
bool isMixerWanted() {
  return std::ranges::any_of(Controller::loc()->taskPanel->taskCells(), [](const auto& goal) {
    return goal->wants(T::TILE_MIXER) && goal->isVisible && !goal->isFinished();
  });
}

}  // namespace

void ActionHandlerNew::tryNeighbourAction(const M& match, const Ref<StoneBase>& second) {
  if (!match.isCanTouchNeiboh() || match.type == M::TYPE_SOCK || match.type == M::TYPE_BOTTLE ||
      match.type == M::TYPE_PLATFORM) {
    return;
  }
  for (const Cell cell : match.coordinates) {
    const Ref<StoneBase> stone = Solver::getInstance().getStonePnt(cell);
    if (!hitsItsNeighbours(stone, second)) continue;
    // Neighbours are not remembered between cells, so one that touches two matched stones is hit
    // twice.
    for (const Ref<StoneBase>& neighbour : stone->neighbourArr()) remCountersFromNieghb(neighbour);
  }
}

void ActionHandlerNew::remCountersFromNieghb(const Ref<StoneBase>& stone) {
  if (stone->isCookies()) hitCookies(stone);
  // Keeps the count from falling below zero and leaves the turn's flags alone when there was no
  // layer to clear.
  if (stone->zephyrCount() <= 0) return;
  const auto level = loc();
  stone->setZephyrCount(stone->zephyrCount() - 1);
  level->zephyrSound->playSound();
  clearSpentObstacle(stone);
  // A cleared layer takes back the counted move, so this turn grows no new one.
  level->_zephyrMan->isCanZephyrInThisTurn = false;
  ++level->_zephyrMan->onThisturnCrushed;
}

// One hit on a stone with cookies. A chest opens once its count is used up, a mixer may run on any
// hit while a goal wants it, a soda machine acts on each hit, and another stone is cleared at zero
// if it allows that.
void ActionHandlerNew::hitCookies(const Ref<StoneBase>& stone) {
  if (const auto chest = shown<StoneChest>(stone)) {
    chest->setChestCount(chest->cookieCount() - 1);
    // An open chest may be hit again with its count still at zero or below; the second test keeps
    // it from listing another action.
    if (chest->cookieCount() > 0 || chest->isActivated()) return;
    chest->setIsActivated(true);
    // Only listed here; it waits for the startActions() of the caller, whereas the mixer below
    // starts at once.
    addAction(make<ChestActivAction>(stone));
    return;
  }
  loc()->waflesSound->playSound();
  stone->setCookieCount(stone->cookieCount() - 1);
  if (const auto mixer = shown<StoneMixer>(stone)) {
    if (!mixer->isAlreadyActivated && isMixerWanted()) startInWave(make<MixerActivationAction>(stone));
  } else if (stone->type == T::TILE_SODA_MACHINE) {
    addAction(make<SodaActivationAction>(stone));
  } else if (stone->cookieCount() == 0 && stone->canDeleteAfterZeroCounter()) {
    clearSpentObstacle(stone);
  }
}

// Like a match of one stone, but it harms neither its neighbours nor the chocolate under it.
void ActionHandlerNew::clearSpentObstacle(const Ref<StoneBase>& stone) {
  // Must be set before parsing: hitsItsNeighbours() then refuses this stone. Otherwise two
  // adjacent obstacles could keep hitting each other through nested calls.
  stone->isActivatedByBooster = true;
  // The nested call ends in startActions(), so actions already listed by an outer call may start
  // before its remaining records are read.
  parseMatchCreateActions(
      M{.coordinates = {stone->coordinats()}, .type = M::TYPE_SIMPLE, .needBreakeChoko = false});
}

void ActionHandlerNew::removeLockCounters(const Ref<StoneBase>& stone) {
  if (stone->lockCount() <= 0) return;
  stone->setLockCount(stone->lockCount() - 1);
  loc()->breakCaramSound->playSound();
  loc()->addScore(
      {.type = M::TYPE_NEIGHBOUR, .neighbour = stone, .neighbourScore = GamePlayConfig::SCORE_TEN});
}

void ActionHandlerNew::remCountersByBomb(const Ref<StoneBase>& stone) {
  remCountersFromNieghb(stone);
  removeLockCounters(stone);
  // A bomb's hit may come without a record loop to start the chest or soda machine it listed.
  startActions();
}
