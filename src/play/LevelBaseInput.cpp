// Which touches of the board count, and whom they reach: the swap, or an armed booster of the panel.
#include "app/Application.h"
#include "basics/Build.h"
#include "board/stones/Stone.h"
#include "framework/sound/SoundManager.h"
#include "hud/GameMenu.h"
#include "hud/MovePanel.h"
#include "hud/tools/FirstBomb.h"
#include "hud/tools/ForeBomb.h"
#include "hud/tools/NotInvalid.h"
#include "hud/tools/SecBomb.h"
#include "hud/tools/ThirdBomb.h"
#include "hud/tutorial/TipManager.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/TileChanger.h"
#include "play/idle/ColorChangePlatformManager.h"
#include "play/idle/MovingPlatformManager.h"
#include "play/idle/ZephyrTilesManager.h"
#include "rules/grid/Solver.h"
#include "rules/grid/TraceHelper.h"
#include "rules/player/AppData.h"

namespace {

using T = TilesInfo;

// A touch carries just a cell; the stone is looked up in the grid as it is now. Callers have to be
// ready for null.
Ref<StoneBase> stoneOf(const TurnInfo& touched) {
  return Solver::getInstance().getStone(touched.col, touched.row);
}

// Conveyors, colour platforms and the marshmallow only answer to the player.
void notePlayersTurn(GameLocation& level) {
  level._movePlatMan->isUserMove = true;
  level._colorChangeMan->_isUserTurn = true;
  // TileChanger::startIdleStep() lets the marshmallow grow only if none was crushed and none has
  // grown in this turn, so both records start afresh here.
  level._zephyrMan->onThisturnCrushed = 0;
  level._zephyrMan->isCreateZephyrInThisTurn = false;
}

// While one of these is set, both input handlers send the touch to aimBooster() instead of to a
// swap.
bool isBoosterTaken(const GameLocation& level) {
  return level.isFirstBoosterTaked || level.isSecondBoosterTaked || level.isThirdBoosterTaked ||
         level.isForeBoosterTaked;
}

// The first test holds for every booster. Two of them ask for more: the second booster has a test
// of its own, and the colour changer needs a stone whose colour can change.
bool isTargetFor(int booster, const StoneBase& stone) {
  if (stone.isHole() || !stone.isTileMovable() || !stone.canBoosterDeleteTile() || stone.isBoosterTile())
    return false;
  if (booster == T::TILE_MB_SECOND_BOOSTER) return stone.isCanSetSecondBooster();
  return booster != T::TILE_MB_COLOR_CHANGER || stone.canColorChange();
}

// Puts the armed booster of the panel on the stone, or refuses with a sound and a sign over it. A
// refusal changes no turn state here, so the next touch can try another stone.
void aimBooster(GameLocation& level, const Ref<StoneBase>& stone) {
  // The picture of a neighbour reaches a little into the cell that a lesson leaves open.
  if (const auto tip = Controller::app()->tipManager; tip && tip->isShaded(stone->coordinats())) return;
  const int booster = level.boosterSelectedId;
  if (!isTargetFor(booster, *stone)) {
    Controller::app()->snd->playSound(SoundNames::SND_CanSetBooster);
    level.engine->addElement(make<NotInvalid>(shown(stone)->getPositionGlobal()));
    return;
  }
  if (booster == T::TILE_HOLE) return;  // the designer has no shape yet

  level.stopHintAnimation();
  const Cell cell = stone->coordinats();
  // These two ask for a colour or a side first; their turn starts with endPathSetBooster().
  if (booster == T::TILE_MB_COLOR_CHANGER) {
    level.firstColorFromChange = stone->type;
    return level.buttonThirdBooster->setBomb(cell, booster);
  }
  if (booster == T::TILE_MB_FORE_BOOSTER) {
    level.firstColorFromChange = -1;
    return level.buttonForeBooster->setBomb(cell, booster);
  }
  // Claims the turn before the booster is set: isTurnProcess makes isCanPlayNow() false, which
  // keeps further touches out. The selection is dropped so that the wave to come is not taken for
  // a swap of those stones.
  level.tileChanger->setFirstSecStonesToNull();
  level.isTurnProcess = true;
  if (booster == T::TILE_MB_SECOND_BOOSTER) {
    level.firstColorFromChange = stone->type;
    return level.buttonSecondBooster->setBomb(cell, booster);
  }
  level.buttonFirstBooster->setBomb(cell, booster);
}

}  // namespace

// The menu is tested for null before it is asked, since loadL() is what makes it. Touches wait
// until its animations are done.
bool LevelBase::isCanPlayNow() const {
  const GameLocation& level = *loc();
  return !level.isDefeated && !level.isCompleted && !level.isFallingProcess && !level.isChangingProcess &&
         !level.isTurnProcess && level.gameMenu && level.gameMenu->isAllAnimDone && !level.isBoosterActived;
}

// With no moves left the touch ends at once, for an armed booster too. The developer's trace
// stands before the isCanPlayNow() test, so it also works on a busy board.
void LevelBase::pressStoneHandler(Object*, const TurnInfo& touched) {
  GameLocation& level = *loc();
  const auto stone = stoneOf(touched);
  if (!stone || level.movePanel->leftMoves() == 0) return;
  if (Build::isDeveloper)
    consoleLog(TraceHelper::traceStone(*stone) + " moves: " + std::to_string(_moveCount));
  if (!isCanPlayNow()) return;
  // Comes before the test for a movable stone, so that aimBooster() can show its refusal on a
  // stone that does not move.
  if (isBoosterTaken(level)) return aimBooster(level, stone);
  if (!stone->isTileMovable()) return;
  if (level.isTipCanOrNow()) {
    // Stops just the second tap on the selected stone, where the lesson forbids it.
    if (!level.tileChanger->isCanDouble(stone, app()->getTipDataByLevel(appData()->levelNum))) return;
    if (const auto lesson = app()->tipManager; lesson && !lesson->isCanPlayNow()) return;
  }
  // Set even when the tap merely selects a stone. What a counted move allows is set separately, in
  // TileChanger::countMove().
  notePlayersTurn(level);
  level.tileChanger->tryStonesChange(stone);
}

// Unlike a tap, a swipe needs two movable stones before an armed booster is considered; the
// booster then goes to the swiped stone.
void LevelBase::tilesSwipeHandler(Object*, const std::array<TurnInfo, 2>& pair) {
  GameLocation& level = *loc();
  const auto first = stoneOf(pair[0]), second = stoneOf(pair[1]);
  if (!first || !second || level.movePanel->leftMoves() == 0 || !isCanPlayNow()) return;
  if (!first->isTileMovable() || !second->isTileMovable()) return;
  if (isBoosterTaken(level)) return aimBooster(level, first);
  const auto lesson = level.isTipCanOrNow() ? app()->tipManager : nullptr;
  if (lesson && (!lesson->boosterSwap() || !lesson->isCanPlayNow())) return;
  notePlayersTurn(level);
  // The null in first place tells tryStonesChange() that this is a swipe and that both stones
  // replace the selection.
  level.tileChanger->tryStonesChange(nullptr, first, second);
}

// Makes up for what aimBooster() leaves out for the boosters that ask first: the turn is claimed
// and the selection dropped now that the choice is made.
void LevelBase::endPathSetBooster() {
  GameLocation& level = *loc();
  level.isTurnProcess = true;
  level.stopHintAnimation();
  notePlayersTurn(level);
  level.tileChanger->setFirstSecStonesToNull();
}
