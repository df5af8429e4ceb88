/*
 * Plays the hatching of a bear and then a looping idle movie, both held in look_. hide(), crush()
 * and sockRemove() release it first, so that it does not go on over the removal.
 */
#include "board/stones/StoneGummiBear.h"

#include "animation/Movie.h"
#include "rules/grid/TileFactory.h"

void StoneGummiBear::animateAppearance() {
  if (!isInPlay() || !isNeedAnimAppear) return;
  look_ = showInstead(
      playMovie(TileFactory::getTileAppearanceAnimByType(type), bind(this, &StoneGummiBear::startIdle)));
}

void StoneGummiBear::startIdle() {
  release(look_);
  look_ = showInstead(loopMovie("ChickenSt"));
}

void StoneGummiBear::hide() {
  release(look_);
  Stone::hide();
}

void StoneGummiBear::crush(bool par) {
  release(look_);
  Stone::crush(par);
}

void StoneGummiBear::sockRemove() {
  release(look_);
  if (beginCrush(false)) endCrush();
}
