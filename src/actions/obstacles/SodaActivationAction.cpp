/*
 * Scores every hit, then asks whether a goal still needs bottles. If not, the machine plays its
 * empty animation and the action ends at once; otherwise a bottle flies off after the pouring
 * wait.
 */
#include "actions/obstacles/SodaActivationAction.h"

#include "actions/flights/FlyToTasksAnimateAction.h"
#include "board/objects/SodaMachineObject.h"
#include "framework/sound/SingleSound.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/matches/OneMatchData.h"

namespace {
constexpr double SOUND_DELAY = 0.15;
}

void SodaActivationAction::run() {
  const auto machine = loc()->_level->getSodaObject(stone_);
  levelClock().call(SOUND_DELAY, [] { loc()->sodaKnockSound->playSound(); });
  loc()->addScore({.type = OneMatchData::TYPE_NEIGHBOUR,
                   .neighbour = stone_,
                   .neighbourScore = GamePlayConfig::SCORE_TEN});
  if (!loc()->taskPanel->isColorInNonFinishedTasks(TilesInfo::TILE_SODA_MACHINE)) {
    machine->animEmptySoda();
    return onFinishDelay();
  }
  // The capture calls animateSoda() right now, not when the wait is over; its result is kept and
  // handed to the flight.
  continueAfter(GamePlayConfig::SODA_FLY_WAITE_TIME, [this, machine, pour = machine->animateSoda()] {
    addAndStart(
        make<FlyToTasksAnimateAction>(TilesInfo::TILE_SODA_MACHINE, 1, machine->getSodaBootlePos(), pour));
    onFinishDelay();
  });
}
