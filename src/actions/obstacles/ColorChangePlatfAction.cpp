/*
 * Hides the swap of a stone behind a puff of paint: the repaint comes 0.1 seconds in, while the
 * end of the puff's animation ends the action.
 */
#include "actions/obstacles/ColorChangePlatfAction.h"

#include "actions/effects/AnimationHelper.h"
#include "actions/matches/Clearing.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"

namespace {
constexpr double COVERED_AFTER = 0.1;  // by the puff of paint
}

void ColorChangePlatfAction::run() {
  AnimationHelper::play("Color_Removing", shown(stone_)->getPositionGlobal_Offset(),
                        bind(this, &ColorChangePlatfAction::onFinishDelay));
  continueAfter(COVERED_AFTER, bind(this, &ColorChangePlatfAction::repaint));
}

void ColorChangePlatfAction::repaint() {
  // Read before the stone is discarded, so that its bubbles pass to the new one.
  toChange_.bubleNum = stone_->bubbleCount();
  discardStone(stone_);
  loc()->repaintSound->playSound();
  TileCreator::getInstance().createSpecStone(toChange_);
}
