#include "actions/matches/SockNewAction.h"

#include <ranges>

#include "actions/CreateStonesData.h"
#include "actions/flights/EffectFlyingToSock.h"
#include "actions/flights/FlyToTasksAnimateAction.h"
#include "actions/matches/Clearing.h"
#include "actions/matches/CreateSpecStonesAction.h"
#include "board/objects/SockObject.h"
#include "board/stones/Stone.h"
#include "framework/sound/SingleSound.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/TileCreator.h"
#include "play/waves/ActionHandlerNew.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double CLOSE_TIME = 0.23;

// Several stones can touch the same sock, and one stone can touch it through several neighbours,
// so each sock is taken once.
std::vector<Ref<SockObject>> socksBeside(const Stones& stones) {
  std::vector<Ref<SockObject>> socks;
  for (const auto& stone : stones) {
    for (const auto& neighbour : stone->neighbourArr()) {
      if (neighbour->type != TilesInfo::TILE_SOCK) continue;
      const auto sock = GameLocation::instance()->_level->getSock(neighbour);
      if (sock && std::ranges::count(socks, sock) == 0) socks.push_back(sock);
    }
  }
  return socks;
}

}  // namespace

void SockNewAction::run() {
  loc()->matchSound->playSound();
  // Must come before the clearing, which discards the very stones whose type, count and cell the
  // flights need.
  planFlights();
  clearAndCreate();
  if (flights_.empty()) return onFinishDelay();
  for (FlyTileInfo& flight : flights_) {
    const auto copy = TileCreator::getInstance().createSpecStone({.col = flight.cell.col,
                                                                  .row = flight.cell.row,
                                                                  .type = flight.type,
                                                                  .isDouble = true,
                                                                  .doubleCounter = flight.counter},
                                                                 false);
    engine()->addElement(copy);  // which releases it when it has vanished
    flight.shown = copy;
  }
  launchNext();
}

// Every sock receives every unlocked stone of the match, not just the ones that touch it: three
// stones beside two socks make six flights.
void SockNewAction::planFlights() {
  const Stones stones = match_.getVecTilesFromCoords();
  for (const auto& sock : socksBeside(stones)) {
    const int topRow = std::ranges::min(match_.coordinates, {}, &Cell::row).row;
    // The arc has to pass above both the match and the sock. With the match's top in row 3 and the
    // sock in row 5 it is row 3; with the sock in row 2 it is row 1.
    const int arcRow = topRow < sock->row ? topRow : sock->row - 1;
    for (const auto& stone : stones) {
      if (stone->lockCount() > 0) continue;
      flights_.push_back({stone->coordinats(), stone->type, stone->tileCounter(), sock, arcRow});
    }
  }
}

void SockNewAction::clearAndCreate() {
  std::vector<Cell> empty;
  for (const Cell cell : match_.coordinates | std::views::reverse) {
    const auto stone = Solver::getInstance().getStonePnt(cell);
    // Only cells that were empty before this loop are collected; those that it clears itself do
    // not count.
    if (!stone) {
      empty.push_back(cell);
    } else if (stone->lockCount() > 0) {
      handler().removeLockCounters(stone);
    } else {
      discardStone(stone);
    }
  }
  // The new stone needs one unambiguous place, so with no empty cell, or with two, none is created
  // here.
  if (match_.needCreateSomething && empty.size() == 1) {
    const StoneInfo info{.col = empty[0].col,
                         .row = empty[0].row,
                         .type = match_.typeForCreate,
                         .isNeedAnimateAppearance = true};
    addAndStart(make<CreateSpecStonesAction>(std::vector{info}, Stones{}));
  }
  if (const auto& more = match_.someData) {
    addAndStart(make<CreateSpecStonesAction>(more->specSymbolArr, more->delDouble));
  }
}

void SockNewAction::launchNext() {
  // Lets the handler go on while the last flights are still in the air; onLanded() ends this
  // action later.
  if (launched_ == flights_.size()) return handler().startActions();
  const FlyTileInfo& flight = flights_[launched_++];
  ++flight.sock->animatedObjCntr;
  const TileCreator& cells = TileCreator::getInstance();
  const auto picture = make<EffectFlyingToSock>(
      cells.getPosByColRowGlobNum(flight.cell), TileCreator::adaptTileLayer(flight.sock->getDestPoint()),
      flight.type, cells.getPositionByColRowGlobal(0, flight.arcRow).y);
  // The listener holds a shared reference, so the action lives at least until the picture has
  // landed.
  picture->removeEvent.addListener(
      [self = shared(this), sock = flight.sock, counter = flight.counter] { self->onLanded(sock, counter); });
  picture->init();
  engine()->addElement(picture);
  shown(flight.shown)->sockRemove();
  continueAfter(GamePlayConfig::SOCK_SPEED_COEF, bind(this, &SockNewAction::launchNext));
}

void SockNewAction::onLanded(const Ref<SockObject>& sock, int counter) {
  loc()->fillCandiesSound->playSound();
  sock->animateTakeAnimation();
  for (int i = 0; i < counter; ++i) sock->addCounter();
  // The sock is checked when no flight towards it is in the air. A later flight can raise the
  // count again, and `isGotoTask` then keeps the sock from being sent twice.
  if (--sock->animatedObjCntr == 0 && !sock->isGotoTask && sock->deleteIfFinished()) {
    sock->isGotoTask = true;
    sock->animateDone();
    levelClock().call(CLOSE_TIME, [position = sock->getPositionGlobal()] {
      addAndStart(make<FlyToTasksAnimateAction>(TilesInfo::TILE_SOCK, 1, position));
    });
  }
  if (++landed_ == flights_.size()) endAfter(CLOSE_TIME);  // after the sock has set out, in the same frame
}
