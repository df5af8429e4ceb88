/*
 * Flattens a movie symbol into one mesh batch while it is built. Keyframes that aren't empty yield
 * a display object that is placed, coloured and added to the batch, and is not kept afterwards.
 * The mold and the library serve this step alone and are released at its end, so build can't run
 * again.
 */
#include "animation/StaticMovie.h"

#include "animation/Layer.h"
#include "animation/LibraryBrisel.h"

// The frame rate is ignored; it is taken so that MovieCreatorOf can construct this class like the
// other movies.
StaticMovie::StaticMovie(Ref<const MovieMold> mold, double, Ref<LibraryBrisel> library)
    : mold_(std::move(mold)), library_(std::move(library)) {}

void StaticMovie::build() {
  MeshBatch::build();
  setName(mold_->id);
  for (const LayerMold& layer : mold_->layers)
    for (const KeyframeMold& keyframe : layer.keyframes)
      if (!keyframe.isEmpty()) bake(keyframe);
  mold_ = nullptr;
  library_ = nullptr;
}

void StaticMovie::bake(const KeyframeMold& keyframe) {
  const auto piece = library_->createDisplayObject(keyframe.ref);
  piece->setPosition(keyframe.x, keyframe.y);
  piece->setScaleX(keyframe.scaleX), piece->setScaleY(keyframe.scaleY);
  piece->setSkewX(keyframe.skewX), piece->setSkewY(keyframe.skewY);
  piece->setPivotX(keyframe.pivotX), piece->setPivotY(keyframe.pivotY);
  if (auto* image = dynamic_cast<Image*>(piece.get())) {
    colourImage(*image, keyframe);
    add(*image, keyframe.alpha);
  } else if (auto* nested = dynamic_cast<StaticMovie*>(piece.get())) {
    // A nested static movie is baked already, so it is recoloured as a whole before it is added.
    if (keyframe.hasMultiplier()) nested->recolour(keyframe.multiplierColour());
    add(*nested, keyframe.alpha);
  }
}
