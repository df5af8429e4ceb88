/*
 * Shows a looping movie and throws it gently downward; the level clock plays it while the base
 * class moves it.
 */
#include "actions/effects/ZephyrHideEffect.h"

#include "actions/BaseAction.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "app/Main.h"
#include "framework/ImageUtil.h"

namespace {
constexpr int MOST_RIGHT = 60, STEEP = 85, MOST_LEFT = 120;  // degrees
constexpr double EDGE = 0.25;                                // of the stage's width
constexpr double DOWN = 0.25;
}  // namespace

void ZephyrHideEffect::build() {
  const auto movie = ImageUtil::createLoopPlayMovie(movie_, app()->animLib);
  show(movie);
  BaseAction::levelClock().add(movie);
  const double across = position_.x / Main::stageWidth;
  // At 0.8 of the width the angles run from 85 to 120, mostly to the left; at 0.1 from 60 to 85,
  // to the right; in the middle from 60 to 120.
  launch(across >= 1 - EDGE ? STEEP : MOST_RIGHT, across <= EDGE ? STEEP : MOST_LEFT, DOWN);
}
