/*
 * Keeps stones moving one cell at a time until nothing can move. dropDownTiles() moves models in
 * the grid, sends their pictures after them and refills the top; a finished picture move comes
 * back through onStoneMoveEnd(), which takes the next cell or lands the stone, then starts another
 * pass. Meanwhile step() watches for the moment when no stone is moving and hands the turn to
 * tileChanger.
 */
#include "play/gravity/TileManagerSec.h"

#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "platform/base/Errors.h"
#include "play/GameLocation.h"
#include "play/TileChanger.h"
#include "play/TileCreator.h"
#include "rules/levels/GamePlayConfig.h"

void TileManagerSec::build() { onAllTileMovesDone.addListener(bind(this, &TileManagerSec::onBoardStill)); }

void TileManagerSec::dropDownTiles() {
  loc()->stopHintTimer();
  for (const Ref<StoneBase>& stone : gravity_.replaceTileDownOrSide()) {
    if (stone->isHole()) throw Error("Ahtung try move hole");
    startFalling(*shown(stone), false);
  }
  createStonesInFreePlaces();
}

void TileManagerSec::createStonesInFreePlaces() {
  const auto level = loc();
  // Set even when no stone is dealt, so that step() also reports a board on which nothing could
  // fall.
  level->isFallingProcess = true;
  const Stones models = Solver::getInstance().createNewTileInFirstRow();
  if (models.empty()) return;
  level->isTurnProcess = true;
  for (const auto& stone : TileCreator::getInstance().createNewStones(models)) startFalling(*stone, true);
}

// Each stone starts a moment after the one below it, the lowest after its left neighbour: a wave.
void TileManagerSec::startFalling(Stone& stone, bool isNew) {
  EventSender::addLis(stone.onMoveEnd, bind(this, &TileManagerSec::onStoneMoveEnd));
  const double below = stone.getAnimDelayNextTile();
  stone.animDelay = below == 0 ? stone.getHorizontalyDelay() : below + GamePlayConfig::CREATION_DELAY_DELTA;
  stone.moveStone(stone.animDelay, isNew);
  stone.fallPhase = StoneBase::FALL_DOWN;
}

void TileManagerSec::onStoneMoveEnd(Stone* stone) {
  if (stone->isHole()) throw Error("Ahtung after end move try move hole");
  const int col = stone->col, row = stone->row;
  const bool canFall = gravity_.canMoveDown(col, row);
  if (!canFall && !gravity_.canTileMoveSideDown(col, row)) {
    stone->smallMoveStoneVert();
    EventSender::remLis(stone->onMoveEnd, bind(this, &TileManagerSec::onStoneMoveEnd));
    loc()->tileFallSound->playSound();
    dropDownTiles();
    return;
  }

  if (stone->fallPhase != StoneBase::FALL_NONE) {
    // Worked out before fallPhase changes below. On a second slide in a row, new stones are dealt
    // before the general pass at the end.
    const bool slidesAgain = !canFall && stone->fallPhase == StoneBase::FALL_SIDE_DOWN;
    // Straight down wins over sideways. The grid cell changes first, and the picture then sets out
    // for it.
    canFall ? gravity_.dropDownOneStone(col, row) : gravity_.moveTileDownSide(col, row);
    stone->moveStone();
    stone->fallPhase = canFall ? StoneBase::FALL_DOWN : StoneBase::FALL_SIDE_DOWN;
    if (slidesAgain) createStonesInFreePlaces();
  }
  dropDownTiles();
}

void TileManagerSec::step() {
  if (loc()->isFallingProcess && !Solver::getInstance().isAnyStoneMoving()) onAllTileMovesDone.dispatch();
}

void TileManagerSec::onBoardStill() {
  // Cleared before the hand-over: a fall started from there sets the flag again, and clearing it
  // afterwards would keep step() from reporting that fall.
  loc()->isFallingProcess = false;
  loc()->tileChanger->onStoneSwapEnded();
}

void TileManagerSec::setAllTilesOnPlace() {
  Solver& solver = Solver::getInstance();
  solver.matchesMan.clearSockMarks();
  solver.forEachStone([](const Ref<StoneBase>& plain) {
    plain->isCanBoosterActivated = true;
    plain->isActivatedByBooster = false;
    const auto stone = shown(plain);
    const Point place = stone->getPositionInGrid(stone->col, stone->row);
    stone->content->setPosition(place.x, place.y);
  });
}

void TileManagerSec::remTileByMatchFromMath(const Ref<StoneBase>& stone) {
  TileCreator::getInstance().removeClickListeners(stone);
  // Without this, a stone removed in mid-fall could still report its move and be handled at a cell
  // it no longer owns.
  EventSender::remLis(shown(stone)->onMoveEnd, bind(this, &TileManagerSec::onStoneMoveEnd));
  stone->remFromNeighbour();
  // It may have left already, and another stone may stand there by now.
  Solver& solver = Solver::getInstance();
  if (solver.getStone(stone->col, stone->row) == stone) solver.putStone(stone->col, stone->row, nullptr);
}
