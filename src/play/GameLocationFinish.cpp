// The played level's moves, how it is won or lost, and what is kept of it.
#include "cloud/CloudRecords.h"
#include "hud/MovePanel.h"
#include "hud/goals/TaskPanel.h"
#include "hud/tutorial/TipFactory.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/player/AppData.h"

namespace {

// A whole of zero gives 0 instead of a division by zero; 3 of 12 gives 0.25.
double share(int part, int whole) { return whole > 0 ? double(part) / whole : 0; }

}  // namespace

// Moves made are not taken off _movesCount: with 20 given, 5 added and 22 made, 3 are left.
int GameLocation::movesLeft() const { return _level ? _movesCount - _level->_moveCount : -1; }

int GameLocation::doneMoveCount() const { return _level ? _level->_moveCount : 0; }

// Added moves lower the share: 20 of 20 is 1, and after 5 more it is 20 / 25 = 0.8.
double GameLocation::percentMoves() const { return share(doneMoveCount(), _movesCount); }

bool GameLocation::isBoosterUsed() const {
  return firstBoosterUsed || secondBoosterUsed || thirdBoosterUsed || foreBoosterUsed;
}

bool GameLocation::checkOnLevelFinishing() {
  if (isCompleted) {
    // The goals are met and the board has come to rest again: input stays locked while the next
    // part of the bonus is started.
    isTurnProcess = true;
    onClosePreComplete();
  } else if (isDefeated || isPreDefeated) {
    // The end has already been announced, so preDefeatEvent is not sent a second time.
    return false;
  } else if (!checkOnComplete()) {  // goals first: the last move can still win
    if (movePanel->leftMoves() != 0) return false;
    isPreDefeated = true;
    preDefeatEvent.dispatch();
  }
  // Also stops the hint timer that checkOnComplete() has just started when the goals are open but
  // the moves are used up.
  stopHintAnimation();
  return true;
}

// More than a query: with goals still open it unlocks the board and starts the hint timer,
// otherwise it records the win and announces it.
bool GameLocation::checkOnComplete() {
  if (!taskPanel->isAllTasksDone()) {
    isTurnProcess = false;
    startHintTimer();
    return false;
  }
  // Taken before the event goes out, so that moves changed during the bonus do not alter what
  // levelCompleteMovesLeft() returns.
  _saveMovesLeft = movesLeft();
  isCompleted = true;
  // Subscribed before the dispatch, so that a listener which closes the announcement at once is
  // still heard.
  EventSender::addLis(onClosePreCompleteEvent, bind(this, &GameLocation::onClosePreComplete));
  preCompleteEvent.dispatch();
  return true;
}

// Runs again whenever the board of a won level is still, until the bonus has nothing left to fire.
void GameLocation::onClosePreComplete() {
  // checkOnLevelFinishing() calls this directly as well, so the subscription is dropped on the
  // first run, whichever way it came.
  EventSender::remLis(onClosePreCompleteEvent, bind(this, &GameLocation::onClosePreComplete));
  if (TipFactory::isCanSetBobmsOnend(appData()->levelNum)) {
    actionHandler->createEndLevelActions();
  } else {
    actionHandler->endBoostersAction();
  }
}

void GameLocation::sendDefeatEvnt() { defeatEvent.dispatch(); }

LevelStatsData GameLocation::calculateStatData(bool isVictory) {
  AppData& saved = *appData();
  const int level = saved.levelNum;
  LevelStatsData stats;
  // The win is stored before the totals below are read, so that they take in this level. A call
  // with isVictory set therefore changes the saved state.
  if (isVictory) {
    stats.scores = levelScore();
    stats.stars = grabbedStarsCount;
    // A level number outside the list counts as no losses.
    stats.loses = level >= 0 && level < int(saved.loses.size()) ? saved.loses[level] : 0;
    saved.setMaxDoneLevelSafe(level);
    saved.setScoreCount(stats.scores);
    saved.starCount(stats.stars, level);
  } else {
    // Only a defeat fills this: 3 of 12 goal elements landed give 0.25.
    stats.fuuu = share(doneTasksCount, allTasksCount);
  }
  // Stays 0 unless the goals were met, as only checkOnComplete() sets it here.
  stats.leftMoves = levelCompleteMovesLeft();
  stats.levelNum = level;
  stats.levelVersion = saved.getVersionByNum(level);
  stats.maxDoneLevel = saved.maxDoneLevel();
  stats.totalScore = saved.getTotalScore();
  stats.totalStars = saved.getTotalStarCount();

  const StatisticData& used = _statisticData;
  stats.continues = used.continuesUsed;
  stats.continues_one = used.continues_one;
  stats.continues_two = used.continues_two;
  stats.continues_three = used.continues_three;
  stats.continues_next = used.continues_next;
  // The three designer variants are reported as one sum, as are the two directions of the arrow
  // bomb below.
  stats.designerBoost = used.Boost_DesigTriang + used.Boost_DesigPlus + used.Boost_DesigRomb;
  stats.colorBoost = used.Boost_Color;
  stats.painterBoost = used.Boost_Painter;
  stats.icecreamBoost = used.Boost_ICE;
  stats.popBomb = used.bomb_popBomb;
  stats.arrowBomb = used.bomb_arrowBombHor + used.bomb_arrowBombVert;
  stats.crossBomb = used.bomb_crossBomb;
  stats.colorBomb = used.bomb_colorBomb;
  return stats;
}
