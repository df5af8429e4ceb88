/*
 * Shows one particle movie on the effect layer and frees itself when it ends.
 */
#include "actions/effects/EffectParticleOne.h"

#include "play/LevelLayers.h"
#include "rules/grid/TileFactory.h"

void EffectParticleOne::start() {
  show(layers()->effect, startPoint_);
  play(createMovie(TileFactory::getParticleAnimbyType(type_)), bind(this, &EffectParticleOne::free));
}
