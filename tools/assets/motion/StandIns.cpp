/*
 * Builds a movie from its entry in the list alone, in a form that the checks of movies can accept.
 * A sample gets just its moving object; other kinds get one layer with the plain picture stretched
 * to the listed size, and a path also gets its levels on top.
 */
#include "motion/StandIns.h"

#include <cmath>

namespace {

// Top left corner of what a movie shows, seen from its origin.
std::pair<double, double> corner(const std::string& origin, Size size) {
  // With y growing downward, "feet" and a size of 100 by 200 give -50, -200. An origin not named
  // here counts as top left.
  if (origin == "centre") return {-size.width / 2, -size.height / 2};
  if (origin == "feet" || origin == "bottom-middle") return {-size.width / 2, -size.height};
  if (origin == "fingertip" || origin == "top-middle") return {-size.width / 2, 0};
  if (origin == "pivot" || origin == "left-middle") return {0, -size.height / 2};
  return {0, 0};
}

Layer still(const std::string& name, Keyframe key, int frames) {
  key.duration = frames;
  key.tweened = false;
  return {{}, name, {key}};
}

// The discs wind upward along the road.
void addLevels(Movie& movie, const MovieName& name) {
  const int count = name.lastLevel - name.firstLevel + 1;
  for (int i = 0; i < count; ++i) {
    // Puts each disc in the middle of an equal share of the height: 1000 and 5 levels give -100,
    // -300 and so on to -900. The x swing uses the level's own number, so it runs on from one path
    // movie to the next.
    const double y = -name.size.height * (i + 0.5) / count;
    movie.layers.push_back(still("lvl_" + std::to_string(name.firstLevel + i),
                                 {.ref = "~lvl_", .x = 330 * std::sin((name.firstLevel + i) * 0.9), .y = y},
                                 movie.frames));
  }
}

}  // namespace

Movie standIn(const MovieName& name) {
  Movie movie{.place = name.place,
              .id = name.symbol,
              .kind = name.kind,
              .frames = name.frames,
              .labels = name.labels};
  movie.isStandIn = true;
  if (name.kind == MovieKind::sample) {
    movie.layers.push_back(still("animObj", {.ref = movedObject}, movie.frames));
    return movie;
  }
  const auto [x, y] = corner(name.origin, name.size);
  Keyframe box{.ref = standInPicture,
               .x = x,
               .y = y,
               .scaleX = name.size.width / standInSize.width,
               .scaleY = name.size.height / standInSize.height};
  // What plays over the game is only hinted at.
  if (name.kind == MovieKind::plain && name.origin != "top-left") box.alpha = 0.25;
  // An icon keeps its layer and length, but the empty keyframe shows nothing.
  if (name.kind == MovieKind::icon) box = {};
  movie.layers.push_back(still("box", box, movie.frames));
  if (name.kind == MovieKind::path) addLevels(movie, name);
  return movie;
}
