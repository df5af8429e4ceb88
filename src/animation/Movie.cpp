/*
 * Builds the layers of a keyframed movie, a single one for a flipbook, and then draws frame 0.
 */
#include "animation/Movie.h"

void Movie::build() {
  PlayedMovie::build();
  if (mold_->flipbook())
    addLayer(make<Layer>(*this, mold_->layers.front(), library_, true));
  else
    buildLayers();
  drawFirstFrame();
}

void Movie::dispose() {
  // A freed listener may hold the last reference to this movie, so this one keeps it alive until
  // the end.
  const auto alive = shared_from_this();
  PlayedMovie::dispose();
  if (completeEvent) completeEvent->freeListeners();
}
