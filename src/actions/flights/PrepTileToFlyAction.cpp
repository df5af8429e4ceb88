/*
 * Hides a stone that a goal still wants and launches one flight, worth one each, for every unit of
 * its counter.
 */
#include "actions/flights/PrepTileToFlyAction.h"

#include "actions/flights/FlyToTasksAnimateAction.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"

namespace {
constexpr double ELEM_HIDE_WAITE = 0.16;
}

void PrepTileToFlyAction::run() {
  if (!loc()->taskPanel->isColorInNonFinishedTasks(stone_->type)) {
    stone_->crush();
    return onFinishDelay();
  }
  const Point position = shown(stone_)->getPositionGlobal();
  stone_->hide();
  // Sets the mark and reads the old one in a single step: a second action for the same stone ends
  // here, and it is not counted twice.
  if (std::exchange(stone_->isPrepToFly, true)) return onFinishDelay();

  // Type and counter are copied now, because the launch may come 0.16 seconds later.
  const auto launch = [this, position, type = stone_->type, pictures = stone_->tileCounter()] {
    loc()->flyTile->playSound();
    for (int i = 0; i < pictures; ++i) addAndStart(make<FlyToTasksAnimateAction>(type, 1, position));
    onFinishDelay();
  };
  stone_->isBoosterTile() ? launch() : continueAfter(ELEM_HIDE_WAITE, launch);
}
