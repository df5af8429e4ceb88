/*
 * Converts movies and derives their kind, length and labels from the flags and layers. Labels are
 * not part of the JSON, so fillLabels has to be called after reading, and again when the keyframes
 * change.
 */
#include "animation/mold/MovieMold.h"

#include <algorithm>

#include "animation/mold/require.h"
#include "animation/mold/writing.h"

MovieKind MovieMold::kind() const {
  // The order decides when several flags are set: the first match wins.
  if (isLevelMapIcon) return MovieKind::levelMapIcon;
  if (isLevelMapHelper) return MovieKind::levelMapHelper;
  if (isStaticMovie) return MovieKind::staticMovie;
  if (isSampleMovie) return MovieKind::sampleMovie;
  return MovieKind::plain;
}

int MovieMold::frames() const {
  int frames = 0;
  for (const LayerMold& layer : layers) frames = std::max(frames, layer.frames());
  return frames;
}

void MovieMold::fillLabels() {
  // Starting from an empty list lets a repeated call rebuild the labels without doubling them.
  labels.clear();
  const int count = frames();
  if (count == 0) return;
  labels.push_back({0, FIRST_FRAME});
  // A movie of 10 frames ends at 9; with a single frame both end labels lie at 0.
  labels.push_back({count - 1, LAST_FRAME});
  for (const LayerMold& layer : layers)
    for (const KeyframeMold& keyframe : layer.keyframes)
      if (!keyframe.label.empty() && keyframe.index >= 0 && keyframe.index < count)
        labels.push_back({keyframe.index, keyframe.label});
  // Stable, so on a shared frame the end labels stay ahead of keyframe labels, and those keep
  // their layer order.
  std::ranges::stable_sort(labels, {}, &Label::frame);
}

// Going through JSON rounds to four places before multiplying: 1.23456 by 2 gives 2.4692. The copy
// has no labels until fillLabels is called on it.
MovieMold MovieMold::scale(double factor) const { return fromJSON(toJSON(), factor); }

MovieMold MovieMold::fromJSON(const Value& json, double multiplier) {
  MovieMold mold;
  mold.id = require(json, "id").toText().value_or("");
  mold.isLevelMapIcon = json["isLevelMapIcon"].toFlag();
  mold.isLevelMapHelper = json["isLevelMapHelper"].toFlag();
  mold.isStaticMovie = json["isStaticMovie"].toFlag();
  mold.isSampleMovie = json["isSampleMovie"].toFlag();
  for (const Value& layer : require(json, "layers").items())
    mold.layers.push_back(LayerMold::fromJSON(layer, multiplier));
  return mold;
}

Value MovieMold::toJSON() const {
  Value json = Value::object();
  json.set("id", id);
  if (isLevelMapIcon) json.set("isLevelMapIcon", true);
  if (isLevelMapHelper) json.set("isLevelMapHelper", true);
  if (isStaticMovie) json.set("isStaticMovie", true);
  if (isSampleMovie) json.set("isSampleMovie", true);
  json.set("layers", records(layers));
  return json;
}
