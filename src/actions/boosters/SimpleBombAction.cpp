/*
 * Plays a bomb: blast() checks the stone on the cell, sends a force impulse, lists the cells to
 * hit, uses up the booster and starts the hits. The pattern, the list and the effect are virtual,
 * so a subclass can change them and keep the sequence.
 */
#include "actions/boosters/SimpleBombAction.h"

#include "actions/effects/EffectBasicBombExplosion.h"
#include "actions/effects/StonesAnimator.h"
#include "basics/SimpleCache.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

void SimpleBombAction::run() {
  loc()->boosterPopCorn->playSound();
  blast();
}

void SimpleBombAction::blast() {
  const auto stone = Solver::getInstance().getStonePnt(cell_);
  if (!stone || !stone->isCanBoosterActivated) return endAfter(GamePlayConfig::SIMPLE_BOMB_WAITE_TIME);
  stone->isActivatedByBooster = true;
  loc()->tilesAnim->createForceImpulse(GamePlayConfig::bombForce(), cell_.col, cell_.row);
  bombAddToMatches();
  showBombEffect(stone);
  startWaiterAction();
}

void SimpleBombAction::bombAddToMatches() {
  // For a bomb on {4, 4} the default pattern gives {3, 3} first, then {4, 3}, and {3, 4} last.
  for (const Cell offset : setRemPattern()) vectPoints_.push_back(cell_ + offset);
}

void SimpleBombAction::showBombEffect(const Ref<StoneBase>& stone) {
  useUpBooster(stone);
  loc()->_bombExplosion->get()->startAt(cell_);
}

void SimpleBombAction::startWaiterAction() {
  // The first cell is hit without a wait. With eight cells the ninth call gets here.
  if (delCntr_ == vectPoints_.size()) {
    endAfter(GamePlayConfig::ARROW_FLY_WAITE_TIME);
    return handler().startActions();
  }
  // The index moves on even if the cell is empty, or the steps would never end.
  if (const auto stone = Solver::getInstance().getStonePnt(vectPoints_[delCntr_++])) hitStone(stone);
  continueAfter(GamePlayConfig::ARROW_FLY_WAITE_TIME, bind(this, &SimpleBombAction::startWaiterAction));
}
