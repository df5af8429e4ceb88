/*
 * Reserves the count at the goal, asks where it will be shown, and flies a picture chosen by the
 * tile type to that place. The count is added for good only on arrival.
 */
#include "actions/flights/FlyToTasksAnimateAction.h"

#include "actions/flights/EffectBubbleFly.h"
#include "actions/flights/EffectFlyingSoda.h"
#include "hud/goals/TaskPanel.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "rules/levels/GamePlayConfig.h"

void FlyToTasksAnimateAction::run() {
  TaskPanel& goals = *loc()->taskPanel;
  const int cell = goals.addCountToElementTask(tileType_, false, count_);
  const auto target = goals.getElemTaskPosByColorAndIndex(cell, tileType_);
  // Without a place in the panel nothing flies and onArrived() is not reached; the action just
  // lasts a fixed time.
  if (!target) return endAfter(GamePlayConfig::TO_TASK_FLY_WAITE_TIME);

  Ref<EffectBaseToTaskFly> picture;
  if (tileType_ == TilesInfo::BACK_BUBBLE) {
    picture = make<EffectBubbleFly>(position_, *target);
  } else if (tileType_ == TilesInfo::TILE_SODA_MACHINE) {
    picture = make<EffectFlyingSoda>(position_, *target, sodaAnimation_);
  } else {
    picture = make<EffectFlyingTile>(position_, *target, tileType_);
  }
  // No timer is set on this path: the arrival is what ends the action.
  picture->removeEvent.addListener(bind(this, &FlyToTasksAnimateAction::onArrived));
  picture->init();
  engine()->addElement(picture);
}

void FlyToTasksAnimateAction::onArrived() {
  loc()->taskPanel->addCountToElementTask(tileType_, true, count_);
  onFinishDelay();
}
