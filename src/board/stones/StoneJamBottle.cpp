/*
 * Plays the filling of a jar over its hidden picture and shows the picture again afterwards.
 * crush() ends the filling the same way, so a jar hit early does not keep the movie.
 */
#include "board/stones/StoneJamBottle.h"

#include "animation/Movie.h"
#include "framework/sound/SingleSound.h"
#include "play/GameLocation.h"
#include "rules/grid/TileFactory.h"

void StoneJamBottle::animateAppearance() {
  if (!isInPlay() || !isNeedAnimAppear) return;
  filling_ = showInstead(
      playMovie(TileFactory::getTileAppearanceAnimByType(type), bind(this, &StoneJamBottle::endAppearance)));
}

void StoneJamBottle::endAppearance() {
  release(filling_);
  if (stoneMc_) stoneMc_->setVisible(true);
}

void StoneJamBottle::crush(bool par) {
  if (isInPlay()) loc()->fullBottle->playSound();
  endAppearance();
  Stone::crush(par);
}
