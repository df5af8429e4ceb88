/*
 * Draws a marshmallow, its growth out of a neighbour and its clearing. look_ holds the movie now
 * shown, so it is released before another takes its place or the stone is crushed. A crush ends
 * only when its movie does, through endCrush.
 */
#include "board/stones/StoneZephyr.h"

#include "animation/Movie.h"
#include "rules/grid/TileFactory.h"

void StoneZephyr::addStoneGraphics() {
  setOwnPicture();
  if (isInPlay()) look_ = showInstead(addMovie("MarshmallowStat"));
}

void StoneZephyr::animateAppearance() {
  if (!isInPlay() || !isNeedAnimAppear) return;
  // "left" gives "MarshmallowLApearAnim"; "up" and "none" add no letter and share
  // "MarshmallowApearAnim".
  const std::string side = dirAppear == "left"    ? "L"
                           : dirAppear == "right" ? "R"
                           : dirAppear == "down"  ? "D"
                                                  : "";
  release(look_);
  look_ = showInstead(playMovie("Marshmallow" + side + "ApearAnim"));  // its last frame stays
}

void StoneZephyr::crush(bool par) {
  if (!beginCrush(par)) return;
  release(look_);
  release(stoneMc_);
  createZephyrFallPaths();
  playMovie(TileFactory::getCrushAnimationByType(type), bind(this, &StoneZephyr::endCrush));
}

void StoneZephyr::createZephyrFallPaths() {
  const char* const crumb = "marshmallow_e11";
  throwDebris({{crumb, {-2, 8}},
               {crumb, {84, 18}, 144, -0.35},
               {crumb, {106, 20}, 15, 0.37},
               {crumb, {50, 90}, 144, -0.6}});
}

void StoneZephyr::endCrush() {
  // The remains are dropped before the base class finishes the crush.
  dropRemains("MarshCrash2");
  Stone::endCrush();
}
