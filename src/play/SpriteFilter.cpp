/*
 * Holds the board's frame and back cells, and lets the frame fade in while it moves and shrinks to
 * its place.
 */
#include "play/SpriteFilter.h"

#include "platform/display/Tween.h"
#include "play/GameLocation.h"

namespace {

// The frame closes in on the board from a little outside.
constexpr double START_OFFSET = -31;  // design units
constexpr double START_SCALE = 1.043;
constexpr double APPEAR_TIME = 0.2;

}  // namespace

void SpriteFilter::build() {
  createContent();
  content->setTouchable(false);
  content->addChild(frameBatch);
  content->addChild(backTiles);
}

void SpriteFilter::prepareToShowFrame() {
  frameBatch->setPosition(adaptSize(START_OFFSET), adaptSize(START_OFFSET));
  frameBatch->setScale(START_SCALE);
  frameBatch->setAlpha(0);
}

// Sets the starting state itself, so the frame stays invisible during the delay whatever state it
// was in.
void SpriteFilter::animateFrame(double delay) {
  prepareToShowFrame();
  loc()->gameJuggler->add(make<Tween>(frameBatch, APPEAR_TIME)
                              ->delay(delay)
                              ->to(Prop::x, 0)
                              ->to(Prop::y, 0)
                              ->to(Prop::scale, 1)
                              ->to(Prop::alpha, 1));
}

// Running tweens are removed first, or they would go on changing the values set below. The level
// may be gone already, hence the tests for null.
void SpriteFilter::setFrameFast() {
  if (const auto level = loc(); level && level->gameJuggler) level->gameJuggler->removeTweens(frameBatch);
  frameBatch->setPosition(0, 0);
  frameBatch->setScale(1);
  frameBatch->setAlpha(1);
}

void SpriteFilter::destroy() {
  // Takes the tweens off the batch before it is freed.
  setFrameFast();
  freeMeshBatchOC(frameBatch);
  freeDisOC(backTiles);
  View::destroy();
}
