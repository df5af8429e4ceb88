/*
 * Shows a booster's burst and hands the effect back for reuse. startAt() turns a cell into a
 * position, start() shows and plays the movie, and the end of the movie calls free(), which
 * returns the effect to its pool.
 */
#include "actions/effects/EffectBasicBombExplosion.h"

#include "basics/SimpleCache.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "play/TileCreator.h"
#include "rules/grid/TileFactory.h"
#include "rules/levels/GamePlayConfig.h"

void EffectBasicBombExplosion::build() {
  crushMovie_ = createMovie(TileFactory::getCrushAnimationByType(bombType_));
}

void EffectBasicBombExplosion::start() {
  show(layers()->effect, startPoint_, config()->blockScale);
  play(crushMovie_, bind(this, &EffectBasicBombExplosion::free));
}

void EffectBasicBombExplosion::startAt(Cell cell) {
  setPosition(TileCreator::getInstance().getPosByColRowGlobOffset(cell.col, cell.row));
  start();
}

void EffectBasicBombExplosion::free() {
  // Without this a second call would hand back an effect that is already in the pool.
  if (_isFree) return;
  setTocache();
  MovieEffect::free();
}

// Each kind goes back to its own pool, as its movie was built for one booster type.
void EffectBombExplosion::setTocache() { loc()->_bombExplosion->set(shared(this)); }
void EffectHorizontalBombExplosion::setTocache() { loc()->_horizBombExplosion->set(shared(this)); }
void EffectVerticalBombExplosion::setTocache() { loc()->_vertiBombExplosion->set(shared(this)); }
void EffectCrossBombExplosion::setTocache() { loc()->_crossBombExplosion->set(shared(this)); }
