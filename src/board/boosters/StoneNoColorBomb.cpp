/*
 * Once a bomb stands, a looping movie takes its picture's place.
 */
#include "board/boosters/StoneNoColorBomb.h"

#include "animation/Movie.h"

void StoneNoColorBomb::onAnimEnd() {
  if (isFree()) return;
  showInstead(loopMovie("BombSimStaticAnim"))->setPosition(halfCell(), halfCell());
}
