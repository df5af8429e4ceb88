#pragma once
#include <memory>
#include <vector>

#include "animation/mold/LayerMold.h"

enum class MovieKind { plain, levelMapIcon, levelMapHelper, staticMovie, sampleMovie };

// The description of one movie symbol; all movies made of it share it.
struct MovieMold {
  static constexpr const char* FIRST_FRAME = "brisel.movie.FIRST_FRAME";
  static constexpr const char* LAST_FRAME = "brisel.movie.LAST_FRAME";
  struct Label {
    int frame;
    std::string name;
    bool operator==(const Label&) const = default;
  };

  std::string id;
  bool isLevelMapIcon = false, isLevelMapHelper = false, isStaticMovie = false, isSampleMovie = false;
  std::vector<LayerMold> layers;  // bottom to top
  std::vector<Label> labels;      // by frame

  MovieKind kind() const;
  int frames() const;
  // Plays its first layer alone.
  bool flipbook() const { return !layers.empty() && layers.front().flipbook; }
  // Collects the labels of the keyframes and of both ends; one outside the movie is ignored.
  void fillLabels();
  // A copy with its places and pivots multiplied.
  MovieMold scale(double factor) const;

  static MovieMold fromJSON(const Value& json, double multiplier = 1);
  Value toJSON() const;
};
