/*
 * Counts the activated bubble for the level, takes it off the stone and starts one flight to the
 * goal from where the stone is shown.
 */
#include "actions/obstacles/BubbleActivationAction.h"

#include "actions/flights/FlyToTasksAnimateAction.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "rules/levels/EditorContiniusTilesManager.h"

void BubbleActivationAction::build() {
  ++loc()->_continTilesMan->bubblesActived;
  loc()->bubblesSound->playSound();
  stone_->setBubbleCount(0);
  BaseAction::addAndStart(
      make<FlyToTasksAnimateAction>(TilesInfo::BACK_BUBBLE, 1, shown(stone_)->getPositionGlobal()));
}
