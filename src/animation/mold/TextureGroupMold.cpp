/*
 * Converts a texture group with its atlases. The scale factor read here serves to choose a group;
 * the size of the textures follows from the file name of each atlas.
 */
#include "animation/mold/TextureGroupMold.h"

#include "animation/mold/require.h"
#include "animation/mold/writing.h"

TextureGroupMold TextureGroupMold::fromJSON(const Value& json) {
  TextureGroupMold mold;
  mold.scaleFactor = require(json, "scaleFactor").toInt();
  for (const Value& atlas : require(json, "atlases").items())
    mold.atlases.push_back(AtlasMold::fromJSON(atlas));
  return mold;
}

Value TextureGroupMold::toJSON() const {
  Value json = Value::object();
  json.set("scaleFactor", scaleFactor);
  json.set("atlases", records(atlases));
  return json;
}
