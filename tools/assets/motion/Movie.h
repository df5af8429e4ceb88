#pragma once
#include <string>
#include <vector>

#include "Names.h"

// Stands in for what a sample movie moves.
inline constexpr const char* movedObject = "movedObject";

// A movie as a library describes it; angles in radians, places in design units.
struct Keyframe {
  Place place;
  int index = 0, duration = 1;
  std::string ref;  // none: shows nothing
  double x = 0, y = 0, pivotX = 0, pivotY = 0, scaleX = 1, scaleY = 1, skewX = 0, skewY = 0, alpha = 1;
  double ease = 0;  // 1 starts slowly, -1 ends slowly
  bool tweened = true;
  std::string tint;  // #RRGGBB
  std::string label;
};

struct Layer {
  Place place;
  std::string name;
  std::vector<Keyframe> keyframes;
};

struct Movie {
  Place place;
  std::string id;
  MovieKind kind = MovieKind::plain;
  int frames = 0;
  std::vector<Label> labels;
  std::vector<Layer> layers;  // from bottom to top
  bool isStandIn = false;     // made by the build because nobody has drawn it yet
};
