/*
 * Moves the pictures of stones by tweens on the level clock and leaves the grid alone. The idle
 * hint is a loop: nudge() and pulse() end each round with a tiny tween that calls them again,
 * until the nudge reaches its limit and clears the tweens of all stones. A blast becomes a push
 * and a weakening swing that ends on the stone's cell. The remaining movements are fixed chains of
 * tweens, in which delays set the order.
 */
#include "actions/effects/StonesAnimator.h"

#include <numbers>

#include "actions/BaseAction.h"
#include "basics/Avector.h"
#include "basics/MMath.h"
#include "board/stones/Stone.h"
#include "platform/display/Tween.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double HINT = GamePlayConfig::MOVE_HINT_TIME;
// Out and back take 0.718 of HINT; the rest of the round is a pause.
constexpr double NUDGE_OUT = 0.38 * HINT, NUDGE_BACK = 0.338 * HINT, NUDGE_ALONG = 0.9, NUDGE_ACROSS = 1.08;
constexpr double PULSE_OUT = 0.27 * HINT, PULSE_BACK = 0.37 * HINT, PULSE_SCALE = 1.14;
constexpr double REPEAT = 0.001;  // the tween that begins the next round

// A pushed stone swings out, home, a little out again and home; `out` is a share of the push.
constexpr double PUSH_TIME = 0.08;
// Starts count from the beginning of the push: the first row begins at 0.08, when the push ends,
// and the second at 0.08 + 0.164 = 0.244. The stone is home for good after 0.544 s.
constexpr struct {
  double start, seconds, out;
} SWING_BACK[] = {{0.08, 0.164, 0}, {0.244, 0.128, 0.253}, {0.384, 0.16, 0}};
constexpr double RAY_FORCE = 0.5;  // of a bomb's

constexpr double WRAP_STEP = 0.0625, WRAP_REST = 0.1, WRAP_FLAT = 0.01;
constexpr double POP_OUT = 0.0825, POP_BACK = 0.2475, POP_SCALE = 1.25;

Ref<Node> pictureOf(const Ref<StoneBase>& stone) { return stone ? shown(stone)->content : nullptr; }

Point placeOf(Cell cell) { return TileCreator::getInstance().getPositionByColRow(cell.col, cell.row); }

// Already on the level clock.
Ref<Tween> animate(const Ref<Node>& picture, double start, double seconds, Easing easing = Ease::linear) {
  auto tween = make<Tween>(picture, seconds, easing)->delay(start);
  BaseAction::levelClock().add(tween);
  return tween;
}

Ref<Tween> slide(const Ref<Node>& picture, double start, double seconds, Point end,
                 Easing easing = Ease::linear) {
  return animate(picture, start, seconds, easing)->to(Prop::x, end.x)->to(Prop::y, end.y);
}

Cell stepOf(PossibleMatchInfo::Direction direction) {
  using P = PossibleMatchInfo;
  // A comparison counts as 1 or 0, so DIR_LEFT gives the column 0 - 1 = -1 and the row 0.
  return {(direction == P::DIR_RIGHT) - (direction == P::DIR_LEFT),
          (direction == P::DIR_DOWN) - (direction == P::DIR_UP)};
}

}  // namespace

void StonesAnimator::moveTileForMove(const Ref<StoneBase>& stone, PossibleMatchInfo::Direction direction) {
  const auto picture = pictureOf(stone);
  if (!picture) return;
  animRepeatCnt_ = 0;
  // The present place becomes home for all rounds, so the stone has to be at rest when the hint
  // begins.
  nudge(picture, {picture->x(), picture->y()}, stepOf(direction));
}

void StonesAnimator::nudge(const Ref<Node>& picture, Point home, Cell step) {
  // The counter rises before the test: with a limit of 4 three nudges are seen, and the fourth
  // call ends the hint and starts its timer again.
  if (++animRepeatCnt_ >= MAX_HINT_REP) {
    loc()->isHintShowed = false;
    removeAnimFromAllStones();
    loc()->startHintTimer();
    return;
  }
  const double reach = adaptSize(GamePlayConfig::MOVE_HINT_START_POS);
  // A step to the side narrows the picture to 0.9 and heightens it to 1.08; a step up or down does
  // the reverse.
  slide(picture, 0, NUDGE_OUT, {home.x + step.col * reach, home.y + step.row * reach}, Ease::cubicOut)
      ->to(Prop::scaleX, step.col != 0 ? NUDGE_ALONG : NUDGE_ACROSS)
      ->to(Prop::scaleY, step.col != 0 ? NUDGE_ACROSS : NUDGE_ALONG);
  slide(picture, NUDGE_OUT, NUDGE_BACK, home, Ease::cubicIn)->to(Prop::scale, 1);
  // This tween changes no property and serves as a timer. Because it belongs to the picture,
  // removing the picture's tweens also breaks the loop.
  animate(picture, HINT, REPEAT)->onEnd([=, self = shared(this)] { self->nudge(picture, home, step); });
}

void StonesAnimator::moveTileForMoveSec(const Ref<StoneBase>& except, const Stones& stones) {
  for (const auto& stone : stones) {
    if (stone != except && pictureOf(stone) && stone->isTileMovable()) pulse(pictureOf(stone));
  }
}

// Has no counter of its own: it goes on until the picture's tweens are removed, as the last nudge
// does for all stones.
void StonesAnimator::pulse(const Ref<Node>& picture) {
  animate(picture, 0, PULSE_OUT)->to(Prop::scale, PULSE_SCALE);
  animate(picture, PULSE_OUT, PULSE_BACK)->to(Prop::scale, 1);
  animate(picture, HINT, REPEAT)->onEnd([picture, self = shared(this)] { self->pulse(picture); });
}

void StonesAnimator::removeAnimFromAllStones() {
  Solver::getInstance().forEachStone([this](const Ref<StoneBase>& stone) { removeHintAnim(stone); });
}

void StonesAnimator::removeHintAnim(const Ref<StoneBase>& stone) {
  const auto picture = pictureOf(stone);
  if (!picture) return;
  shown(stone)->resetTilePositions();
  // The reset alone would not last, as a tween left on the clock would move the picture again. The
  // tests let destroy() come here without a level or a clock.
  if (loc() && loc()->gameJuggler) loc()->gameJuggler->removeTweens(picture);
}

void StonesAnimator::createForceImpulse(double force, int col, int row, bool wide) {
  for (const auto& stone : Solver::getInstance().getNonNullMovableNeighbour(col, row, wide)) {
    // The angle leads from the blast's cell to the stone's, so the stone is pushed away from the
    // blast.
    simpleBombForceMove(stone, force,
                        MMath::getAngeBTWRad(placeOf({col, row}), placeOf(stone->coordinats())));
  }
}

void StonesAnimator::simpleBombForceMove(const Ref<StoneBase>& stone, double force, double angle) {
  const auto picture = pictureOf(stone);
  if (!picture) return;
  Avector push;
  push.asSpeed(force, angle);
  slide(picture, 0, PUSH_TIME, {picture->x() + push.x, picture->y() + push.y});
  // The push starts where the picture is now, but the swing aims at the cell, so a stone that was
  // off its place still comes home. With a push of 40 the second swing goes out by about 10.
  const Point home = placeOf(stone->coordinats());
  for (const auto& [start, seconds, out] : SWING_BACK) {
    slide(picture, start, seconds, {home.x + out * push.x, home.y + out * push.y});
  }
}

void StonesAnimator::verticalyAnimateStones(const Ref<StoneBase>& stone, int index) {
  simpleBombForceMove(stone, GamePlayConfig::bombForce() * RAY_FORCE, index % 2 == 0 ? std::numbers::pi : 0);
}

void StonesAnimator::horizontalyAnimateStones(const Ref<StoneBase>& stone, int index) {
  // An even index gives -pi/2, which is up because y grows downwards.
  simpleBombForceMove(stone, GamePlayConfig::bombForce() * RAY_FORCE,
                      (index % 2 == 0 ? -1 : 1) * std::numbers::pi / 2);
}

void StonesAnimator::moveEndTileByRoad(const MovedTile& moved, Callback onEnd) {
  const auto picture = pictureOf(moved.tile);
  if (!picture) return onEnd();
  const Point half{moved.dir.col * config()->TILE_OFFSET_X, moved.dir.row * config()->TILE_OFFSET_Y};
  const Prop along = moved.dir.col != 0 ? Prop::scaleX : Prop::scaleY;
  // The stone's coordinates already name the new cell, so the old one has to come from prevPos.
  const Point from = placeOf(moved.prevPos), to = placeOf(moved.tile->coordinats());

  // This has to come before the new tweens are added, or it would remove them too.
  removeHintAnim(moved.tile);  // it may still bounce from its landing
  picture->setPosition(from.x, from.y);
  slide(picture, 0, WRAP_STEP, {from.x + half.x, from.y + half.y})->to(along, WRAP_FLAT);
  animate(picture, WRAP_STEP, WRAP_STEP)->to(Prop::alpha, 0)->onEnd([=] {
    // The jump is hidden because alpha has just reached 0. On a road to the right the picture now
    // stands half.x left of its new cell and slides in, still moving right.
    picture->setPosition(to.x - half.x, to.y - half.y);
    picture->setAlpha(1);
    slide(picture, 0, WRAP_STEP, to)->to(along, 1);
    // The picture is already in place by then, so this slide only holds it and times onEnd: 0.125
    // s for the way out and 0.225 s from the jump make 0.35 s in all.
    slide(picture, WRAP_STEP + WRAP_REST, WRAP_STEP, to)->to(along, 1)->onEnd(onEnd);
  });
}

void StonesAnimator::moveTileFromTo(const Ref<StoneBase>& stone, Point start, Point end, Callback onEnd,
                                    double seconds) {
  const auto picture = pictureOf(stone);
  if (!picture) return;
  // An older tween would pull the picture off the new path. Removing it also drops its end
  // callback.
  BaseAction::levelClock().removeTweens(picture);
  picture->setPosition(start.x, start.y);
  slide(picture, 0, seconds, end)->onEnd(std::move(onEnd));
}

void StonesAnimator::animateTileToChooseColor(Cell cell, double delay) {
  const auto picture = pictureOf(Solver::getInstance().getStonePnt(cell));
  if (!picture) return;
  // Growing takes 0.0825 s and shrinking three times as long; the second delay includes the first
  // time, so the two don't overlap.
  animate(picture, delay, POP_OUT)->to(Prop::scale, POP_SCALE);
  animate(picture, delay + POP_OUT, POP_BACK)->to(Prop::scale, 1);
}

void StonesAnimator::destroy() {
  removeAnimFromAllStones();
  Controller::destroy();
}
