#pragma once
#include <memory>

#include "animation/mold/MovieMold.h"
#include "animation/mold/TextureGroupMold.h"

// The description of an animation library.
struct LibraryMold {
  double frameRate = 0;
  std::string md5;
  std::string textureFormat = "png";
  bool isNamespaced = false;
  std::vector<std::shared_ptr<MovieMold>> movies;
  std::vector<TextureGroupMold> textureGroups;

  // The largest group up to that factor, else the smallest; none without groups. Sorts the groups.
  const TextureGroupMold* bestTextureGroupForScaleFactor(int scaleFactor);

  // Reads until the first required key that is missing.
  static LibraryMold fromJSON(const Value& json, double multiplier = 1);
  Value toJSON() const;
};
