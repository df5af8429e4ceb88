/*
 * Plays the opening at once, and only a chest that a goal still needs waits for it to finish, then
 * flies and leaves the grid.
 */
#include "actions/obstacles/ChestActivAction.h"

#include "actions/flights/FlyToTasksAnimateAction.h"
#include "actions/matches/Clearing.h"
#include "board/stones/StoneChest.h"
#include "framework/sound/SingleSound.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"

namespace {
constexpr double SOUND_DELAY = 0.15, OPEN_TIME = 0.6;
}

void ChestActivAction::run() {
  shown<StoneChest>(chest_)->animateChest();
  levelClock().call(SOUND_DELAY, [] { loc()->donatKnockSound->playSound(); });
  // The flag is set only when the goal needs the chest, and a second action on the same chest
  // finds it set and ends without another flight.
  if (!loc()->taskPanel->isColorInNonFinishedTasks(TilesInfo::TILE_CHEST) ||
      std::exchange(chest_->isPrepToFly, true)) {
    return onFinishDelay();
  }
  continueAfter(OPEN_TIME, bind(this, &ChestActivAction::send));
}

void ChestActivAction::send() {
  addAndStart(make<FlyToTasksAnimateAction>(TilesInfo::TILE_CHEST, 1, shown(chest_)->getPositionGlobal()));
  discardStone(chest_);
  onFinishDelay();
}
