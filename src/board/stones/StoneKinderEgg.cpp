/*
 * Breaks an egg into three pieces with a shake and waits 0.2 seconds before endCrush(); an egg
 * that goes into a sock ends at once, without pieces.
 */
#include "board/stones/StoneKinderEgg.h"

namespace {

constexpr double BREAK_TIME = 0.2;

}  // namespace

void StoneKinderEgg::crush(bool par) {
  if (!beginCrush(par)) return;
  throwDebris({{.texture = "egg_e2", .place = {-1, 18}, .isScaled = false},
               {.texture = "egg_e3", .place = {44, -14}, .isScaled = false},
               {.texture = "egg_e1", .place = {34, 65}, .isScaled = false}});
  shake();
  addDelayedCall(levelClock(), BREAK_TIME, bind(this, &StoneKinderEgg::endCrush));
}

void StoneKinderEgg::sockRemove() {
  if (beginCrush(false)) endCrush();
}
