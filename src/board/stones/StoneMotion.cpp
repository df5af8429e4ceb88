/*
 * Moves a stone's sprite on the level clock: swaps, falls, the entry of new stones and a small
 * bounce. When a move starts, col and row already name the target, while the sprite's position is
 * where it comes from. Swaps and falls open with beginMove and close with endMove, which the last
 * tween calls. The bounce runs outside that pair and ends in endBounce.
 */
#include <algorithm>
#include <cmath>

#include "board/stones/Stone.h"
#include "framework/MSprite.h"
#include "platform/display/Tween.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double HALF_SWAP = 0.1, HALF_SPECIAL_SWAP = 0.085, HALF_BOUNCE = 0.05;  // seconds
constexpr double UPPER_SCALE = 1.22, LOWER_SCALE = 0.77;                          // in the middle of a swap
constexpr double BOUNCE_DEPTH = 10;                                               // stage units
constexpr double ENTRY_HEIGHT = 0.25;  // cells above its own at which a new stone appears

Ref<Tween> glide(const Ref<Node>& sprite, double seconds, Point to, Easing easing = Ease::linear) {
  return make<Tween>(sprite, seconds, easing)->to(Prop::x, to.x)->to(Prop::y, to.y);
}

}  // namespace

// False for a stone that is free or already moving; the callers then start no tween, and no
// endMove follows from their call.
bool Stone::beginMove() {
  if (moving || isFree()) return false;
  moving = true;
  levelClock().removeTweens(sprite_);
  sprite_->setRotation(0);  // a shake may have been cut short
  return true;
}

void Stone::endMove() {
  // Cleared before the dispatch, so that a listener may start the next move at once; beginMove
  // would refuse it otherwise.
  moving = isSideMoved = false;
  onMoveEnd.dispatch();
}

void Stone::swapTileDefault(bool isUpperTile) {
  if (!beginMove()) return;
  const Point cell = getPositionInGrid(col, row);
  // A sprite off its target column is swapped along the row, so the middle is taken in x;
  // otherwise it is taken in y. From x 0 to 60 it is 30.
  const Point halfway = sprite_->x() != cell.x ? Point{(sprite_->x() + cell.x) / 2, cell.y}
                                               : Point{cell.x, (sprite_->y() + cell.y) / 2};
  levelClock().add(
      glide(sprite_, HALF_SWAP, halfway)->to(Prop::scale, isUpperTile ? UPPER_SCALE : LOWER_SCALE));
  // Waits out the first tween: the swap takes 0.1 + 0.1 = 0.2 seconds, and the scale is back at 1
  // at its end.
  levelClock().add(glide(sprite_, HALF_SWAP, cell, Ease::cubicOut)
                       ->delay(HALF_SWAP)
                       ->to(Prop::scale, 1)
                       ->onEnd(bind(this, &Stone::endMove)));
}

void Stone::swapTileSpecial(bool isSecStone) {
  if (!beginMove()) return;
  Ref<Tween> first, second;
  // The second stone swells where it is, while the other one slides to its cell and shrinks.
  if (isSecStone) {
    first = make<Tween>(sprite_, HALF_SPECIAL_SWAP)->to(Prop::scale, 1.12);
    second = make<Tween>(sprite_, HALF_SPECIAL_SWAP)->to(Prop::scale, 1.19);
  } else {
    const Point cell = getPositionInGrid(col, row);
    first = glide(sprite_, HALF_SPECIAL_SWAP, {(sprite_->x() + cell.x) / 2, cell.y})
                ->to(Prop::scaleX, 1.06)
                ->to(Prop::scaleY, 0.71);
    second = glide(sprite_, HALF_SPECIAL_SWAP, cell)->to(Prop::scale, 0.71);
  }
  levelClock().add(first);
  levelClock().add(second->delay(HALF_SPECIAL_SWAP)->onEnd(bind(this, &Stone::endMove)));
}

void Stone::moveStone(double delay, bool isForCreate) {
  if (!beginMove()) return;
  const Point cell = getPositionInGrid(col, row);
  // Read before a new stone is set to its entry height, which would change the distance.
  double seconds = getTileMoveSpeed() * GamePlayConfig::MOVE_SPEED_COEF;
  // A stone already in a fall goes on without a wait.
  if (fallPhase != FALL_NONE) delay = 0;

  if (isForCreate) {
    // It unfolds where it is in the first half of its time, and drops in the second.
    sprite_->setAlpha(0);
    sprite_->setScaleY(0.01);
    sprite_->setY(cell.y - cellSize() * ENTRY_HEIGHT);
    seconds /= 2;
    delay += GamePlayConfig::CREATION_DELAY_DELTA / 2;
    levelClock().add(make<Tween>(sprite_, seconds)->delay(delay)->to(Prop::alpha, 0.5)->to(Prop::scaleY, 1));
    // The drop starts as the unfolding ends: of 0.4 seconds in all, each takes 0.2.
    delay += seconds;
  }
  const auto move = glide(sprite_, seconds, cell)->delay(delay)->to(Prop::scale, 1);
  if (isForCreate) move->to(Prop::alpha, 1);
  levelClock().add(move->onEnd(bind(this, &Stone::endMove)));
}

void Stone::smallMoveStoneVert() {
  const double y = sprite_->y();
  levelClock().add(make<Tween>(sprite_, HALF_BOUNCE)->to(Prop::y, y + BOUNCE_DEPTH)->to(Prop::scaleY, 0.9));
  levelClock().add(make<Tween>(sprite_, HALF_BOUNCE)
                       ->delay(HALF_BOUNCE)
                       ->to(Prop::y, y)
                       ->to(Prop::scaleY, 1)
                       ->onEnd(bind(this, &Stone::endBounce)));
}

void Stone::endBounce() {
  fallPhase = FALL_NONE;
  animDelay = GamePlayConfig::CREATION_START_DELAY;
}

void Stone::resetTilePositions() {
  const Point cell = getPositionInGrid(col, row);
  sprite_->setPosition(cell.x, cell.y);
  sprite_->setScale(1);
  sprite_->setSkewX(0);
  sprite_->setSkewY(0);
  sprite_->setRotation(0);
}

Cell Stone::getOldColRow() const { return {x() / cellSize(), y() / cellSize()}; }

// Gives the distance to go in cells, along the longer axis: 1 column and 3 rows away gives 3.
// moveStone turns it into seconds, so a longer way takes longer.
double Stone::getTileMoveSpeed() const {
  return std::max(std::abs(col - sprite_->x() / cellSize()), std::abs(row - sprite_->y() / cellSize()));
}

double Stone::getAnimDelayNextTile() const {
  const auto below = dnSt();
  return below ? below->animDelay : 0;
}

// A falling left neighbour hands on its delay plus one step, so the delay grows along a row of
// falling stones.
double Stone::getHorizontalyDelay() const {
  const auto left = leSt();
  return left && left->fallPhase != FALL_NONE ? left->animDelay + GamePlayConfig::CREATION_DELAY_DELTA : 0;
}
