/*
 * Turns touches on the sprite into the stone's events: a tap becomes onClickStoneEvent, and a
 * swipe towards a movable neighbour becomes onSwipe with both cells.
 */
#include <string_view>

#include "board/stones/Stone.h"
#include "framework/MSprite.h"
#include "play/GameLocation.h"
#include "play/TileChanger.h"
#include "rules/grid/Solver.h"

bool Stone::isOtherStoneSelected() {
  return loc() && loc()->tileChanger && loc()->tileChanger->isHaveSelectedStone(this);
}

// With another stone selected a press may still become a swipe, so then the release is the tap.
void Stone::mousePressHandler() {
  if (isOtherStoneSelected()) return;
  onClickStoneEvent.dispatch(turnInfo());
  if (isTileMovable()) lightOn();
}

void Stone::mouseClickHandler() {
  if (isOtherStoneSelected()) onClickStoneEvent.dispatch(turnInfo());
}

void Stone::mouseSwipeHandler(Object*, const char* side) {
  const std::string_view to = side;
  // Each comparison counts as 1 or 0. A swipe to the left gives right = -1 and down = 0, which
  // leads to the stone at col - 1 in the same row.
  const int right = (to == MSprite::SWIPE_RIGHT) - (to == MSprite::SWIPE_LEFT);
  const int down = (to == MSprite::SWIPE_DOWN) - (to == MSprite::SWIPE_UP);
  const auto other = Solver::getInstance().getStone(col + right, row + down);
  if (other && other->isTileMovable())
    onSwipe.dispatch(Swipe{turnInfo(), TurnInfo{other->col, other->row, other->type}});
}
