/*
 * Deals the grid anew when the banner has finished its first phase, then makes the pictures
 * follow. The grid changes at once in deal(), while the stones are still drawn in their old
 * places; hideStone() shrinks each one there and showStone() lets it grow in its new place.
 * movesCount_ holds the number still under way. At zero the banner is sent off, and its hiding
 * ends the action.
 */
#include "actions/level/TilesNewShuffleAction.h"

#include "basics/Build.h"
#include "basics/MMath.h"
#include "board/stones/Stone.h"
#include "cloud/VornCloud.h"
#include "flow/bands/EffectTextBand.h"
#include "framework/sound/SoundNames.h"
#include "platform/display/Tween.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/player/Language.h"

namespace {

// Each stone waits a random time between these two, so that they do not all shrink in step.
constexpr double EARLIEST = 0.083, LATEST = 0.48;
constexpr double T = 0.316;
// One stretch of an animation, with the scale and alpha that it ends on. The poses of a list must
// be in order of time, because animate() takes the end of the whole from the last.
struct Pose {
  double start, seconds, scale, alpha;
};
constexpr Pose HIDE[] = {
    {0, 0.52 * T, 1.2, 1}, {0.52 * T, 0.15 * T, 1.23, 1}, {0.67 * T, 0.36 * T, 0.18, 0.1}};
constexpr Pose SHOW[] = {{0, 0.6 * T, 1.04, 1}, {0.6 * T, 0.4 * T, 1, 1}};

// What follows waits on the clock, not on the last tween: others may end the tweens of a stone.
void animate(const Stone& stone, std::span<const Pose> poses, double delay, Callback next) {
  Clock& clock = BaseAction::levelClock();
  for (const auto& [start, seconds, scale, alpha] : poses) {
    clock.add(make<Tween>(stone.content, seconds)
                  ->to(Prop::scale, scale)
                  ->to(Prop::alpha, alpha)
                  ->delay(delay + start));
  }
  // After HIDE with a delay of 0.2 this comes at about 0.2 + 0.325 = 0.525 seconds.
  clock.call(delay + poses.back().start + poses.back().seconds, std::move(next));
}

// None is an error for the log; the shuffle goes on.
Ref<Stone> expectedStone(Cell cell, const std::string& complaint) {
  if (const auto stone = Solver::getInstance().getStonePnt(cell)) return shown(stone);
  Controller::cloud()->saveErrorDATA(
      {.version = Build::version,
       .message = complaint + "(x=" + std::to_string(cell.col) + ", y=" + std::to_string(cell.row) + ")",
       .id = -1,
       .name = "shuffle error"});
  return nullptr;
}

}  // namespace

void TilesNewShuffleAction::run() {
  playSound(SoundNames::SND_Shuffle);
  banner_ =
      make<EffectTextBand>(layers()->gameMenu, loc()->gameJuggler, Language::getText(Language::TXT_Shuffle));
  banner_->onCompleteFirstPhase.addListener(bind(this, &TilesNewShuffleAction::deal));
  banner_->onHided.addListener(bind(this, &TilesNewShuffleAction::onFinishDelay));
  banner_->init();
  engine()->addElement(banner_);
}

void TilesNewShuffleAction::deal() {
  Solver& solver = Solver::getInstance();
  solver.makeTilesShuffle();
  // Dealing needs a board at rest: stones that are still changing or falling would not be where
  // the pass below expects them.
  if (loc()->isChangingProcess) throw Error("Shuffle error !!! ALARM !!! Changing");
  if (loc()->isFallingProcess) throw Error("Shuffle error !!! ALARM !!! Falling");

  // The moved stones trade cells among themselves: the cells that they left name each of them once.
  solver.forEachStone([this](const Ref<StoneBase>& piece) {
    if (piece->isCrushed) throw Error("Try move crushed stone");
    if (!piece->isTileMovable()) return;
    const auto stone = shown(piece);
    const Point drawnAt{stone->content->x(), stone->content->y()};
    // A stone that is already drawn at the place of its grid cell has nowhere to go and is left
    // alone.
    if (drawnAt == TileCreator::getInstance().getPositionByColRow(stone->col, stone->row)) return;
    // The cell is passed on, not the stone, and hideStone() looks up who stands there now. If A
    // went from cell 1 to 2 and B from 2 to 1, A's old cell names B and B's names A.
    hideStone(stone->getOldColRow());
  });
  // If nothing moved, no callback will come to send the banner off.
  if (movesCount_ == 0) banner_->startEndAnim();
}

void TilesNewShuffleAction::hideStone(Cell cell) {
  const auto stone = expectedStone(cell, "stone - null, pos:");
  if (!stone) return;
  // Counted only once the stone is known to exist, so a missing one is not waited for.
  ++movesCount_;
  // The callback keeps the action alive and remembers just the cell; the stone is looked up again
  // when it has shrunk.
  animate(*stone, HIDE, MMath::randomNumber(EARLIEST, LATEST),
          [self = shared(this), cell] { self->showStone(cell); });
}

void TilesNewShuffleAction::showStone(Cell cell) {
  const auto stone = expectedStone(cell, "stone 2 - null, pos:");
  // This cell was counted in hideStone(), so it has to be counted off even without a stone, or the
  // banner would stay.
  if (!stone) return onStoneShown();
  const Point place = TileCreator::getInstance().getPositionByColRow(cell.col, cell.row);
  // The jump to the new cell comes while the picture is at its smallest and almost transparent.
  stone->content->setPosition(place.x, place.y);
  animate(*stone, SHOW, 0, bind(this, &TilesNewShuffleAction::onStoneShown));
}

void TilesNewShuffleAction::onStoneShown() {
  if (--movesCount_ == 0) banner_->startEndAnim();
}
