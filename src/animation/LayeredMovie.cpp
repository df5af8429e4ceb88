/*
 * Does the common work of layered movies: it makes the layers from the mold, checks frame numbers,
 * measures what is shown and leaves the clock on disposal. build only sets the name; the layers
 * come with buildLayers, a separate call, and until then numFrames_ is 0. Afterwards it is the
 * length of the longest layer.
 */
#include "animation/LayeredMovie.h"

#include <algorithm>

#include "animation/LibraryBrisel.h"

LayeredMovie::LayeredMovie(Ref<const MovieMold> mold, double frameRate, Ref<LibraryBrisel> library)
    : mold_(std::move(mold)), library_(std::move(library)), frameRate_(frameRate) {}

void LayeredMovie::build() {
  Container::build();
  setName(mold_->id);
}

void LayeredMovie::buildLayers() {
  layers_.reserve(mold_->layers.size());
  // A layer adds its displays to the movie while it is built, so the order of this loop is the
  // stacking order.
  for (const LayerMold& layer : mold_->layers) addLayer(createLayer(layer));
}

Ref<Layer> LayeredMovie::createLayer(const LayerMold& mold) { return make<Layer>(*this, mold, library_); }

void LayeredMovie::addLayer(const Ref<Layer>& layer) {
  layers_.push_back(layer);
  numFrames_ = std::max(numFrames_, layer->frames());
}

void LayeredMovie::requireFrame(int frame) const {
  // A movie without layers has no valid frame, so even 0 throws.
  if (frame < 0 || frame >= numFrames_)
    throw Error("Invalid frame [frame=" + std::to_string(frame) + " validRange=0-" +
                std::to_string(numFrames_ - 1) + "]");
}

void LayeredMovie::setTouchable(bool touchable) {
  for (const auto& layer : layers_) layer->setTouchable(touchable);
  Container::setTouchable(touchable);
}

Rect LayeredMovie::layerBounds(const Node* space) const {
  Rect bounds;
  for (const auto& layer : layers_) bounds = layer->expandBounds(space, bounds);
  if (bounds.width > 0 && bounds.height > 0) return bounds;
  const Point origin = matrixTo(space)(Point{});
  return {origin.x, origin.y, 0, 0};
}

void LayeredMovie::dispose() {
  const auto alive = shared_from_this();  // the clock may be the last holder
  leaveClock();
  Container::dispose();
}
