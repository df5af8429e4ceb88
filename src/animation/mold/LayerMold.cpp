/*
 * Converts layers and answers which keyframe covers a frame. Both frame methods rely on the
 * ascending order of the keyframes, which fromJSON takes over from the list without sorting.
 */
#include "animation/mold/LayerMold.h"

#include "animation/mold/require.h"
#include "animation/mold/writing.h"
#include "platform/data/Numbers.h"

int LayerMold::frames() const {
  // The last keyframe ends the layer: index 10 with duration 5 makes 15 frames. The sum is done in
  // double, where two ints can't overflow.
  return keyframes.empty() ? 0 : toInt(1.0 * keyframes.back().index + keyframes.back().duration);
}

const KeyframeMold* LayerMold::keyframeForFrame(int frame) const {
  const KeyframeMold* found = nullptr;
  // With keyframes at 0, 5 and 10, frame 7 finds the one at 5.
  for (const KeyframeMold& keyframe : keyframes)
    if (!found || keyframe.index <= frame) found = &keyframe;
  return found;
}

LayerMold LayerMold::fromJSON(const Value& json, double multiplier) {
  LayerMold mold;
  mold.name = require(json, "name").toText().value_or("");
  for (const Value& keyframe : require(json, "keyframes").items())
    mold.keyframes.push_back(KeyframeMold::fromJSON(keyframe, multiplier));
  mold.flipbook = json.has("flipbook");
  return mold;
}

Value LayerMold::toJSON() const {
  Value json = Value::object();
  json.set("name", name);
  json.set("keyframes", records(keyframes));
  if (flipbook) json.set("flipbook", true);
  return json;
}
