/*
 * Appends the tapped cell behind the cells gathered by the base class, and plays the movie there
 * whichever stone is passed.
 */
#include "actions/tools/MBKonstructBombAction.h"

#include "actions/effects/AnimationHelper.h"
#include "play/TileCreator.h"

void MBKonstructBombAction::bombAddToMatches() {
  SimpleBombAction::bombAddToMatches();
  vectPoints_.push_back(cell_);
}

void MBKonstructBombAction::showBombEffect(const Ref<StoneBase>&) {
  AnimationHelper::play(movie_, TileCreator::getInstance().getPosByColRowGlobNum(cell_));
}
