/*
 * Removes stones from the grid of the current level and decides what becomes of their pictures: a
 * flight to the goal panel, a crush, or plain removal.
 */
#include "actions/matches/Clearing.h"

#include "actions/obstacles/BubbleActivationAction.h"
#include "hud/goals/TaskPanel.h"
#include "play/GameLocation.h"
#include "play/gravity/TileManagerSec.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/StoneBase.h"

bool clearStone(const Ref<StoneBase>& stone) {
  const auto level = GameLocation::instance();
  const bool isWanted = level->taskPanel->isColorInTasks(stone->type);
  level->tileManager->remTileByMatchFromMath(stone);
  isWanted ? level->actionHandler->flyToTasksPrepare(stone) : stone->crush();
  // Lets the caller wait longer when something flies, as BoosterCreationAction does.
  return isWanted;
}

bool clearMatchedStone(const Ref<StoneBase>& stone) {
  if (stone->bubbleCount() > 0) make<BubbleActivationAction>(stone);
  return clearStone(stone);
}

void discardStone(const Ref<StoneBase>& stone) {
  GameLocation::instance()->tileManager->remTileByMatchFromMath(stone);
  stone->destroy();
}

void countForGoal(int tileType) {
  TaskPanel& goals = *GameLocation::instance()->taskPanel;
  // Both halves of a flight in one go: false reserves the count, true shows it. A negative answer
  // to the first means that there is no place for this type, and the second is left out.
  if (goals.addCountToElementTask(tileType, false) >= 0) goals.addCountToElementTask(tileType, true);
}
