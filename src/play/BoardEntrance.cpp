/*
 * Brings the board into view from the bottom row up. build() shifts the back tiles off their
 * places and sets their break alpha to 0; start() then sets off two separate chains.
 * slideBackTileRow() repeats itself through delayed calls on the game clock, while popStoneRow()
 * and afterStoneRow() take turns in the schedule. Both chains count down a row number of their own
 * until it falls below zero. build() has to come before start(), as it makes the schedule and sets
 * both numbers.
 */
#include "play/BoardEntrance.h"

#include "board/BackTile.h"
#include "board/stones/Stone.h"
#include "framework/ScheduleManager.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/LevelBase.h"
#include "play/SpriteFilter.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/AppData.h"

namespace {

// Seconds until each part begins. The first levels get to the game sooner.
struct Delays {
  double backTiles, stones, frame;
};
// In the full opening the stones are due 0.1 s after the back tiles, in the short one together
// with them.
constexpr Delays SHORT_OPENING{0.1, 0.1, 0.1}, FULL_OPENING{0.116, 0.216, 0.85};

constexpr double BACK_ROW_PAUSE = 0.1, SLIDE_TIME = 0.31;
constexpr double BOTTOM_ROW_LIFT = 24, LIFT = 36;  // design units
// One pop takes 0.083 + 0.16 = 0.243 s and the rows are 0.083 s apart, so up to three rows move at
// once.
constexpr double STONE_ROW_PAUSE = 0.083, SWELL_TIME = 0.083, SHRINK_TIME = 0.16;
constexpr double START_SCALE = 0.763, SWOLLEN_SCALE = 1.224;

Solver& solver() { return Solver::getInstance(); }
int bottomRow() { return solver().vertLen() - 1; }
// build() subtracts this and slideBackTileRow() adds it again, so both must get the same value for
// a row.
double liftOf(int row) { return DeviceAdapt::adaptSize(row == bottomRow() ? BOTTOM_ROW_LIFT : LIFT); }
SpriteFilter& frame() { return *GameLocation::instance()->_level->backGraphicsContainer; }

// Those of a row that have a picture of their own.
template <class F>
void forBackTilesOf(int row, F&& use) {
  for (int col = 0; col < solver().horLen(); ++col)
    if (const auto tile = shown(solver().getBackTile(col, row)); tile && tile->displayObj())
      use(tile, tile->displayObj());
}

template <class F>
void forStonesOf(int row, F&& use) {
  for (int col = 0; col < solver().horLen(); ++col)
    if (const auto stone = shown(solver().getStone(col, row)); stone && stone->displayObj())
      use(*stone, stone->displayObj());
}

// The cells of one object share a picture, which pops only once.
void markObject(const StoneBase& cell, bool isAnimated) {
  if (cell.specialID == -1) return;
  for (const auto& same : solver().getSameMultyTiles(cell)) same->isAnimated = isAnimated;
}

}  // namespace

void BoardEntrance::build() {
  _animSchedule = make<ScheduleManager>();
  _counterVert = _frontElemsRow = bottomRow();
  frame().prepareToShowFrame();
  for (int row = 0; row <= bottomRow(); ++row) {
    forBackTilesOf(row, [&](const Ref<BackTile>& tile, const Ref<Node>& picture) {
      tile->setBreakAlpha(0);
      picture->setY(picture->y() - liftOf(row));
    });
  }
}

void BoardEntrance::start(Callback onFirstRow, Callback onEnd) {
  onFirstRow_ = std::move(onFirstRow);
  onEnd_ = std::move(onEnd);
  const Delays delays =
      appData()->levelNum >= GamePlayConfig::LVL_ORD_FROM_LVL ? FULL_OPENING : SHORT_OPENING;
  addDelayedCall(loc()->gameJuggler, delays.backTiles, bind(this, &BoardEntrance::slideBackTileRow));
  _animSchedule->addPause(delays.stones);
  _animSchedule->addInstantTask([this] { popStoneRow(); });
  frame().animateFrame(delays.frame);
}

void BoardEntrance::slideBackTileRow() {
  const int row = _counterVert--;
  Clock& clock = *loc()->gameJuggler;
  forBackTilesOf(row, [&](const Ref<BackTile>& tile, const Ref<Node>& picture) {
    // The picture still stands where build() put it, so adding the lift gives the y it had before.
    clock.add(make<Tween>(picture, SLIDE_TIME)->to(Prop::y, picture->y() + liftOf(row)));
    // The target is the tile, not its picture: the tween keeps it alive for the plain pointer in
    // the setter, and skip() removes the fade by it.
    clock.add(
        make<Tween>(tile, SLIDE_TIME)
            ->to([] { return 0.0; }, [faded = tile.get()](double alpha) { faded->setBreakAlpha(alpha); }, 1));
  });
  if (_counterVert >= 0) addDelayedCall(clock, BACK_ROW_PAUSE, bind(this, &BoardEntrance::slideBackTileRow));
}

void BoardEntrance::popStoneRow() {
  std::exchange(onFirstRow_, nullptr)();
  forStonesOf(_frontElemsRow--, [](const Stone& stone, const Ref<Node>& picture) {
    // Another cell of the same object, in this row or one below, has already started the pop.
    if (stone.isAnimated) return;
    markObject(stone, true);
    picture->setAlpha(1);
    picture->setScale(START_SCALE);
    loc()->gameJuggler->add(make<Tween>(picture, SWELL_TIME)
                                ->to(Prop::scale, SWOLLEN_SCALE)
                                ->then(make<Tween>(picture, SHRINK_TIME)->to(Prop::scale, 1)));
  });
  // A pause has to be added to an empty queue.
  _animSchedule->addInstantTask([this] { afterStoneRow(); });
}

void BoardEntrance::afterStoneRow() {
  // Nothing waits for the tweens of the top row, so they can still be running when this is called.
  if (_frontElemsRow < 0) return onEnd_();
  _animSchedule->addPause(STONE_ROW_PAUSE);
  _animSchedule->addInstantTask([this] { popStoneRow(); });
}

void BoardEntrance::skip() {
  // Comes first, so that no waiting row can start new tweens after the loops have removed the old
  // ones.
  stop();
  frame().setFrameFast();
  Clock& clock = *loc()->gameJuggler;
  for (int row = 0; row < bottomRow(); ++row) {
    forBackTilesOf(row, [&](const Ref<BackTile>& tile, const Ref<Node>& picture) {
      clock.removeTweens(tile);
      clock.removeTweens(picture);
      tile->setBreakAlpha(1);
      // The slide may have been cut off half way, so the place is set afresh instead of adding the
      // lift.
      TileCreator::getInstance().setBackTileOnPlace(*tile, tile->col, row);
    });
    forStonesOf(row, [&](const Stone& stone, const Ref<Node>& picture) {
      clock.removeTweens(picture);
      picture->setAlpha(1);
      picture->setScale(1);
      markObject(stone, false);
    });
  }
}

void BoardEntrance::stop() {
  _animSchedule->free();
  removeAllDelayedCalls();
}

void BoardEntrance::destroy() {
  stop();
  Controller::destroy();
}
