// The played level's idle hint: a move that shows itself when the player has not made one for a while.
#include "actions/effects/StonesAnimator.h"
#include "app/Application.h"
#include "framework/sound/SoundManager.h"
#include "hud/tutorial/TipManager.h"
#include "platform/device/Timer.h"
#include "play/GameLocation.h"
#include "rules/grid/Solver.h"
#include "rules/player/AppData.h"

namespace {

constexpr int HINTS_OFF = -1;

}  // namespace

void GameLocation::startHintTimer() {
  stopHintTimer();
  const int seconds = appData()->hintTime;
  if (isHintShowed || seconds == HINTS_OFF) return;
  timeOutId = after(seconds * 1000, bind(this, &GameLocation::onHintTimeOut));
}

void GameLocation::stopHintAnimation() {
  if (std::exchange(isHintShowed, false)) tilesAnim->removeAnimFromAllStones();
  stopHintTimer();
}

void GameLocation::onHintsAreChanged() {
  stopHintAnimation();
  startHintTimer();
}

void GameLocation::onHintTimeOut() {
  // A hint's end takes the tweens off all stones: moving ones would never arrive. The still board starts
  // the timer again.
  if (!isTurnProcess && !isChangingProcess && !isFallingProcess) showHint();
}

void GameLocation::showHint() {
  app()->snd->playSound(SoundNames::SND_Hint);
  stopHintTimer();
  isHintShowed = true;

  const auto move = _solver.getCombiation();
  const auto lesson = isTipCanOrNow() ? app()->tipManager : nullptr;
  if (lesson && !lesson->disabledHint() && !lesson->hintPoints().empty()) {
    tilesAnim->moveTileForMoveSec(nullptr, MatchesManager::getVecStonesByCoord(lesson->hintPoints()));
  } else if (move && move->type == PossibleMatchInfo::TYPE_BOOSTER) {
    tilesAnim->moveTileForMoveSec(nullptr, move->stones());
  } else if (move) {
    tilesAnim->moveTileForMoveSec(move->movedStone(), move->stones());
    tilesAnim->moveTileForMove(move->movedStone(), move->dir);
  }
}
