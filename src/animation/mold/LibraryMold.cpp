/*
 * Converts the description of a whole library and picks the texture group for a display. Reading
 * hands each movie and group to its own fromJSON; the multiplier reaches the movies only, since
 * textures are measured in atlas pixels. Movie labels are not filled here.
 */
#include "animation/mold/LibraryMold.h"

#include <algorithm>

#include "animation/mold/require.h"
#include "animation/mold/writing.h"

const TextureGroupMold* LibraryMold::bestTextureGroupForScaleFactor(int scaleFactor) {
  if (textureGroups.empty()) return nullptr;
  std::ranges::stable_sort(textureGroups, {}, &TextureGroupMold::scaleFactor);
  // Finds the first group above the factor, so the one before it is the best fit. With groups 1, 2
  // and 4, a factor of 3 gives 2 and a factor of 0 gives 1. Among equal factors the last one is
  // taken. The result points into the vector and is good only until that changes.
  const auto above = std::ranges::upper_bound(textureGroups, scaleFactor, {}, &TextureGroupMold::scaleFactor);
  return above == textureGroups.begin() ? &*above : &*std::prev(above);
}

LibraryMold LibraryMold::fromJSON(const Value& json, double multiplier) {
  LibraryMold mold;
  mold.frameRate = require(json, "frameRate").toNumber();
  mold.md5 = require(json, "md5").toText().value_or("");
  // A missing or empty format keeps the default "png".
  if (const auto format = json["textureFormat"].toText(); format && !format->empty())
    mold.textureFormat = *format;
  mold.isNamespaced = json.flag("isNamespaced").value_or(false);
  for (const Value& movie : require(json, "movies").items())
    mold.movies.push_back(std::make_shared<MovieMold>(MovieMold::fromJSON(movie, multiplier)));
  for (const Value& group : require(json, "textureGroups").items())
    mold.textureGroups.push_back(TextureGroupMold::fromJSON(group));
  return mold;
}

Value LibraryMold::toJSON() const {
  Value json = Value::object();
  json.set("frameRate", rounded(frameRate));
  json.set("md5", md5);
  if (isNamespaced) json.set("isNamespaced", true);
  Value list = Value::list();
  for (const auto& movie : movies) list.push(movie->toJSON());
  json.set("movies", list);
  json.set("textureGroups", records(textureGroups));
  return json;
}
