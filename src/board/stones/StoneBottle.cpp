/*
 * Replaces the usual crush of a jar by two steps: the cracking movie ends in fallOff(), which
 * swaps it for falling remains, and 0.3 seconds later endCrush() asks for the destruction.
 */
#include "board/stones/StoneBottle.h"

#include "animation/Movie.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "rules/grid/TileFactory.h"

namespace {

constexpr double END_DELAY = 0.3;  // seconds after it has cracked

}  // namespace

void StoneBottle::crush(bool par) {
  if (!beginCrush(par)) return;
  if (isInPlay()) loc()->emptyBottle->playSound();
  release(stoneMc_);
  cracking_ = playMovie(TileFactory::getCrushAnimationByType(type), bind(this, &StoneBottle::fallOff));
}

void StoneBottle::fallOff() {
  release(cracking_);
  dropRemains("jam_empty_HideOut");
  addDelayedCall(levelClock(), END_DELAY, bind(this, &StoneBottle::endCrush));
}
