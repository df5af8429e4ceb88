/*
 * Turns the touch events of a sprite into signals and virtual hooks. build() connects one
 * listener, which sorts the events by phase: hover and a lost touch drive the rolled over state,
 * began opens a press, moves are measured against its start until a swipe is found, and ended
 * closes it with a click. Three flags carry the state from event to event.
 */
#include "framework/MSprite.h"

#include "app/Main.h"
#include "basics/MMath.h"

namespace {

// Degrees, clockwise from the right, ends included; between them a move says nothing.
struct SwipeRange {
  double from, to;
  const char* side;
};
// Right takes two rows because it straddles 0. An angle of 45 lies in no row: nothing is sent, and
// the next move is tested again.
constexpr SwipeRange swipeRanges[] = {{330, 360, MSprite::SWIPE_RIGHT},
                                      {0, 30, MSprite::SWIPE_RIGHT},
                                      {60, 115, MSprite::SWIPE_DOWN},
                                      {160, 210, MSprite::SWIPE_LEFT},
                                      {250, 290, MSprite::SWIPE_UP}};

}  // namespace

void MSprite::build() {
  setTouchable(isTouchable_);
  if (!isTouchable_) return;
  setHandCursor(true);
  onTouch.connect(bind(this, &MSprite::onTouched));
}

void MSprite::dispose() {
  for (auto* signal : {&onPress, &onClick, &onDoubleClick, &onMoved, &onRollOver, &onRollOut,
                       &onReleaseOutSide, &onSwipeSide})
    signal->destroy();
  Container::dispose();
}

std::optional<Point> MSprite::getMouseGlobalPosition(const Touch* touch) {
  if (!touch) return std::nullopt;
  const Point place = touch->position();
  // At a scaleX of 2, a touch at 300 gives 150; pressPos and the swipe distance are in the same
  // units.
  return Point{place.x / Main::scaleX, place.y / Main::scaleY};
}

void MSprite::onTouched(const TouchEvent& event) {
  const Touch* touch = event.touch(this);
  if (!touch) {
    isRolledOver_ = false;
    onRollOut.dispatch(&event);
    return;
  }
  switch (touch->phase) {
    case TouchPhase::hover:
      if (isRolledOver_) break;
      isRolledOver_ = true;
      rollOverHandler();
      onRollOver.dispatch();
      break;
    case TouchPhase::began:
      // A further began during a press is ignored, so pressPos stays that of the first.
      if (!isPressed_) onBegan(*touch);
      break;
    case TouchPhase::moved:
      onMoved.dispatch(event);
      if (isPressed_ && !isSwiped_) testSwipe(*getMouseGlobalPosition(touch));
      break;
    case TouchPhase::ended:
      onEnded(event, *touch);
      break;
  }
}

void MSprite::onBegan(const Touch& touch) {
  isPressed_ = true;
  isSwiped_ = false;
  pressHandler();
  pressPos = *getMouseGlobalPosition(&touch);
}

void MSprite::onEnded(const TouchEvent& event, const Touch& touch) {
  // Cleared ahead of the signals, so their listeners find the press already over.
  isPressed_ = isSwiped_ = isRolledOver_ = false;
  onRollOut.dispatch<const TouchEvent*>();
  rollOutHandler();
  onReleaseOutSide.dispatch();
  onClick.dispatch(touch);
  clickHandler();
  if (touch.tapCount >= 2) onDoubleClick.dispatch(event);
}

void MSprite::testSwipe(Point place) {
  // Compares squares, which needs no root: a move by (15, 20) gives 625, equal to 25 * 25, and so
  // is long enough.
  if (MMath::getSquareDist(pressPos, place) < MIN_FOR_SWIPE * MIN_FOR_SWIPE) return;
  const double angle = MMath::getAngeBTWDeg(pressPos, place, true);
  for (const auto& [from, to, side] : swipeRanges) {
    if (angle < from || angle > to) continue;
    isSwiped_ = true;
    onSwipeSide.dispatch(side);
    return;
  }
}
