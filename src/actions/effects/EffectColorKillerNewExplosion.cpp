/*
 * Plays three movies in turn on one cell: an opening one, a middle one that loops because it is
 * given no end callback, and a closing one that frees the effect. The middle one stays until
 * startEndAnimation() is called.
 */
#include "actions/effects/EffectColorKillerNewExplosion.h"

#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/GamePlayConfig.h"

void EffectColorKillerNewExplosion::start() {
  show(layers()->gameMenu, TileCreator::getInstance().getPosByColRowGlobNum(cell_), config()->blockScale);
  play(createMovie(TileFactory::getStartAnimCKByType(killType_)),
       bind(this, &EffectColorKillerNewExplosion::whirl));
}

void EffectColorKillerNewExplosion::whirl() {
  play(createMovie(TileFactory::getMiddleAnimCKByType(killType_)));
}

void EffectColorKillerNewExplosion::startEndAnimation() {
  play(createMovie(TileFactory::getEndAnimCKByType(killType_)),
       bind(this, &EffectColorKillerNewExplosion::free));
}
