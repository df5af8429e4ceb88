/*
 * Turns the player's selection into a turn and decides when that turn is over. A swap is made in
 * the grid at once and shown by a tween, whose end leads to onStoneSwapEnded(). There firstSwap
 * tells a fresh swap, which is judged, from later passes, which look for further matches. Matches
 * start a wave in the action handler, and the end of its actions lets the stones fall. When
 * nothing matches any more, an idle step may follow before the turn ends.
 */
#include "play/TileChanger.h"

#include <algorithm>

#include "app/Application.h"
#include "board/stones/Stone.h"
#include "framework/sound/SoundManager.h"
#include "hud/goals/TaskPanel.h"
#include "hud/tutorial/TipManager.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/LevelLayers.h"
#include "play/gravity/TileManagerSec.h"
#include "play/idle/ColorChangePlatformManager.h"
#include "play/idle/MovingPlatformManager.h"
#include "play/idle/ZephyrTilesManager.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"

namespace {

bool isEmptyBottle(const StoneBase& stone) { return stone.type == TilesInfo::TILE_SPEC_BOTTLE; }

// Distance in columns plus distance in rows: (3,4) and (3,5) give 1, the diagonal pair (3,4) and
// (4,5) gives 2, and a stone with itself gives 0.
bool areNeighbours(const StoneBase& a, const StoneBase& b) {
  return std::abs(a.col - b.col) + std::abs(a.row - b.row) == 1;
}

// The two fill a bottle or merge into a double stone.
bool isNonMatchableMatch(const StoneBase& a, const StoneBase& b) {
  // Equal type is enough for the merge, except for two empty bottles and for stones that are
  // downMovable().
  return Solver::isThisBottleMatch(a, b) || (a.type == b.type && !isEmptyBottle(a) && !a.downMovable());
}

// Their swap is a move even without a match.
bool isCanMatchNonMatchable(const StoneBase& a, const StoneBase& b) {
  // This pair is turned down before the booster test below can accept it.
  if ((a.killer() && isEmptyBottle(b)) || (b.killer() && isEmptyBottle(a))) return false;
  return a.isBoosterTile() || b.isBoosterTile() || isNonMatchableMatch(a, b);
}

// Stones that leave a still board by themselves: into a basket, or nuts from the last row.
bool hasLeavingStones(const Solver& solver) {
  // A stone still under a lock cannot leave, so it must not start a wave.
  const auto isUnlocked = [](const Ref<StoneBase>& stone) { return stone->lockCount() <= 0; };
  return std::ranges::any_of(solver.lookForPlatformTiles(), isUnlocked) ||
         !solver.findDownMovableStone().empty();
}

}  // namespace

// Without a stone this is a swipe, and both others are taken as the pair. Otherwise it is a tap
// with three outcomes: a second tap on the selected stone starts a turn if that is a booster, a
// tap on its neighbour swaps the two, and any other tap makes the stone the new selection.
void TileChanger::tryStonesChange(const Ref<StoneBase>& stone, const Ref<StoneBase>& newFirst,
                                  const Ref<StoneBase>& newSecond) {
  if (!stone) {
    firstStone = newFirst;
    secondStone = newSecond;
    if (isPossibleMove(newSecond)) beginTurn(newSecond);
  } else if (stone == firstStone) {
    if (stone->isBoosterTile()) beginTurn(stone);
  } else if (firstStone && isPossibleMove(stone) && areNeighbours(*firstStone, *stone)) {
    beginTurn(stone);
  } else {
    firstStone = stone;
    loc()->isChangingProcess = false;
  }
}

void TileChanger::beginTurn(const Ref<StoneBase>& second) {
  GameLocation& level = *loc();
  level.stopHintAnimation();
  app()->checkOnDeleteTip();
  level.stopHintAnimation();  // the next lesson may have brought one

  secondStone = second;
  firstSwap = level.isChangingProcess = level.isTurnProcess = true;
  // A booster tapped twice is both stones of the pair. There is nothing to swap, so it goes
  // straight on to be judged, with firstSwap set as after a tween.
  if (firstStone == secondStone) return onStoneSwapEnded();
  app()->snd->playSound(SoundNames::SND_CHANGE_TILES);
  makeSwap(firstStone, secondStone);
}

// True between the first tap and the second, unless the stone asked about is itself the selected
// one.
bool TileChanger::isHaveSelectedStone(const StoneBase* stone) const {
  return firstStone && !secondStone && firstStone.get() != stone;
}

bool TileChanger::isCanDouble(const Ref<StoneBase>& stone, const Ref<TipData>& tip) const {
  return stone != firstStone || !tip || tip->isCanDoubleTap;
}

// A lesson with no move points sets no limit. One with a single cell allows no swap at all. With
// the cells A and B, the swap from A to B passes, and the one from B to A passes unless
// lockTwoSideMove() is set.
bool TileChanger::isPossibleMove(const Ref<StoneBase>& stone) const {
  const auto lesson = app()->tipManager;
  if (!lesson || lesson->movePoints().empty()) return true;
  const std::vector<Cell> cells = lesson->movePoints();
  if (cells.size() == 1 || !firstStone || !stone) return false;
  const Cell from = firstStone->coordinats(), to = stone->coordinats();
  return (from == cells[0] && to == cells[1]) ||
         (!lesson->lockTwoSideMove() && from == cells[1] && to == cells[0]);
}

// The grid changes before the tween starts, so matches can be looked up as soon as it ends. The
// cells are read from the stones at the time of the call, which lets the same call also swap a
// pair back.
void TileChanger::makeSwap(const Ref<StoneBase>& first, const Ref<StoneBase>& second) {
  Solver::getInstance().replaceStones(first->col, first->row, second->col, second->row);
  const auto moved = shown(first), other = shown(second);
  const Callback onEnd = bind(this, &TileChanger::onSwapTweenEnded);
  if ((first->isBoosterTile() && second->isBoosterTile()) || isNonMatchableMatch(*first, *second)) {
    GameLocation::checkChildIndex(layers()->tile, moved->displayObj(), other->displayObj());
    moved->swapTileSpecial();
    other->swapTileSpecial(true);
    // Just one of the two stones is listened to, here and in the other branch; otherwise the end
    // of one swap would be handled twice.
    EventSender::addLis(moved->onMoveEnd, onEnd);
  } else {
    GameLocation::checkChildIndex(layers()->tile, other->displayObj(), moved->displayObj());
    moved->swapTileDefault(true);
    other->swapTileDefault();
    EventSender::addLis(other->onMoveEnd, onEnd);
  }
}

void TileChanger::setFirstSecStonesToNull() { firstStone = secondStone = nullptr; }

void TileChanger::onSwapTweenEnded(Stone* stone) {
  // Without this, a later move of the same stone would be taken for the end of a swap.
  EventSender::remLis(stone->onMoveEnd, bind(this, &TileChanger::onSwapTweenEnded));
  onStoneSwapEnded();
}

void TileChanger::onStoneSwapEnded() {
  const Solver& solver = Solver::getInstance();
  const bool isMatched = !solver.lookForMatches().empty();
  // Cleared as it is read. When a bad swap has been swapped back, this method runs again, skips
  // the judging and goes on towards the end of the turn.
  if (std::exchange(firstSwap, false)) return judgeSwap(isMatched);
  if (isMatched || hasLeavingStones(solver)) {
    if (loc()->taskPanel->isReady()) return removeTilesCreateNewCheck(firstStone, secondStone);
    loc()->isFallingProcess = true;  // a level may open with a wave: the next frame looks again
    return;
  }

  setFirstSecStonesToNull();
  // True means that something has been started, so the turn is not over yet.
  if (startIdleStep()) return;
  if (loc()->actionHandler->getActions() > 0) {
    loc()->isChangingProcess = false;  // the end of the last action leads back here
    return;
  }
  endTurn();
}

void TileChanger::judgeSwap(bool isMatched) {
  // A match needs no pair, but the test below follows both pointers. The flag and the selection
  // are reset before the throw.
  if (!isMatched && (!firstStone || !secondStone)) {
    loc()->isChangingProcess = false;
    setFirstSecStonesToNull();
    throw Error("Strange turn end handler");
  }
  // A booster passes without a match, also when it was tapped twice. Two ordinary stones that
  // neither match nor combine are swapped back, and no move is counted.
  if (isMatched || isCanMatchNonMatchable(*firstStone, *secondStone)) {
    countMove();
    removeTilesCreateNewCheck(firstStone, secondStone);
  } else {
    app()->snd->playSound(SoundNames::SND_CHANGE_BAD);
    makeSwap(firstStone, secondStone);
  }
}

// A swap that is taken back does not come here, so it gives conveyors, colour platforms and
// marshmallow no permission to act. The count and the flags are set before the event, so its
// listeners see the new state.
void TileChanger::countMove() {
  GameLocation& level = *loc();
  ++level._level->_moveCount;
  level._movePlatMan->isCanMove = true;
  level._colorChangeMan->_isCanColorChange = true;
  level._zephyrMan->isCanZephyrInThisTurn = true;
  level._level->onDoMove.dispatch();
}

// Starts at most one step per call, in a fixed order: colour platforms, conveyors, marshmallow.
// False means that none of them had anything to do and the turn may end.
bool TileChanger::startIdleStep() {
  GameLocation& level = *loc();
  ActionHandlerNew& actions = *level.actionHandler;
  // Both may set stones falling: a repainted obstacle is a loose candy, and a marshmallow is slid past.
  for (EventSender* end : {&actions.allColorsChanged, &actions.zephyrShowEnded})
    EventSender::addLis(*end, bind(level.tileManager, &TileManagerSec::dropDownTiles));

  if (level._colorChangeMan->isHaveColorChangePlatform()) return true;

  if (!Solver::getInstance().roadsVec.empty() && level._movePlatMan->activateRoads()) {
    level.isChangingProcess = true;
    return true;
  }

  ZephyrTilesManager& zephyr = *level._zephyrMan;
  // Growth needs a counted move, at least one marshmallow on the board, and a turn in which none
  // was crushed or has grown. Crushing a single one is enough to hold it back.
  if (zephyr.onThisturnCrushed > 0 || !zephyr.isCanZephyrInThisTurn || zephyr.isCreateZephyrInThisTurn ||
      zephyr.getZephyrCount() == 0)
    return false;
  const auto growth = zephyr.getTileToCreateNewZephyr();
  // The flags below change only once a place is found.
  if (!growth) return false;
  zephyr.isCreateZephyrInThisTurn = true;
  zephyr.isCanZephyrInThisTurn = false;
  actions.startCreateZephyr(growth->target, growth->parent);
  return true;
}

void TileChanger::endTurn() {
  GameLocation& level = *loc();
  level.stopHintTimer();
  // checkOnLevelFinishing() has to stay first: the two flags are read after it, so a result that
  // it sets is respected.
  const bool goesOn = !level.checkOnLevelFinishing() && !level.isCompleted && !level.isDefeated;
  level.isChangingProcess = false;
  if (goesOn && !Solver::getInstance().lookForPossibles()) {
    level.stopHintTimer();
    // No possible move is left, so the stones are shuffled; the flag keeps touches out meanwhile.
    level.isTurnProcess = true;
    level.actionHandler->shuffleSecAction();
  } else {
    app()->checkOnTip();
  }
}

void TileChanger::addListenerOnEndMove() {
  EventSender::addLis(loc()->actionHandler->allActionsEnded, bind(this, &TileChanger::onAllActionsEnded));
}

// The stones come by value, so they stay alive for the whole call even if the members they were
// passed from are cleared. In waves after the first both are normally null, because the selection
// is dropped below.
void TileChanger::removeTilesCreateNewCheck(Ref<StoneBase> one, Ref<StoneBase> two) {
  // Listens before the wave starts, so that one which ends at once is heard too.
  addListenerOnEndMove();
  loc()->isTurnProcess = true;  // also for a wave that no move began: a level may open with one
  loc()->actionHandler->startWave(Solver::getInstance().matchesMan.getMatchesData(one, two));
  setFirstSecStonesToNull();
  // isTurnProcess stays set and goes on blocking touches while the wave runs.
  firstSwap = loc()->isChangingProcess = false;
}

void TileChanger::onAllActionsEnded() {
  // Puts the stones on their cells first, so that the fall starts from there.
  loc()->tileManager->setAllTilesOnPlace();
  loc()->tileManager->dropDownTiles();
}

void TileChanger::destroy() {
  setFirstSecStonesToNull();
  Controller::destroy();
}
