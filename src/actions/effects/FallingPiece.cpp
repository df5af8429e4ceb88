/*
 * Throws a picture and lets it fall faster in every frame. A subclass calls show() to place the
 * picture and launch() to set its speed; step() then moves it until it is below the stage and
 * marks it for removal.
 */
#include "actions/effects/FallingPiece.h"

#include <cmath>

#include "app/Main.h"
#include "basics/MMath.h"
#include "basics/MathUtils.h"
#include "play/LevelLayers.h"

namespace {
constexpr double GRAVITY = 1.5;               // design units a frame, gained in every frame
constexpr int WEAKEST = 10, STRONGEST = 30;   // design units a frame
constexpr int SMALLEST = 100, LARGEST = 200;  // percent
}  // namespace

void FallingPiece::show(const Ref<Node>& picture) {
  if (!look_) {
    const double scale = MathUtils::getRandom(SMALLEST, LARGEST) / 100.0;
    look_ = Look{scale, scale, MMath::degToRad(MathUtils::getRandom(0, 360))};
  }
  picture->setScaleX(look_->scX);
  picture->setScaleY(look_->scY);
  picture->setRotation(look_->rot);
  createContent(layers()->effect, position_);
  content->addChild(picture);
}

void FallingPiece::launch(int fromAngle, int toAngle, double down) {
  const double angle = MMath::degToRad(MathUtils::getRandom(fromAngle, toAngle));
  const double power = std::trunc(adaptSize(MathUtils::getRandom(WEAKEST, STRONGEST)));
  dx_ = power * std::cos(angle);
  // As y grows downwards, a `down` of -1 turns angles from 60 to 120 into a throw upward, and 0.25
  // gives a weak throw downward.
  dy_ = power * down * std::sin(angle);
}

void FallingPiece::step() {
  if (!content) return;
  // The speed changes before the move: a dy_ of -20 with a gain of 1.5 moves the first frame by
  // -18.5.
  dy_ += adaptSize(GRAVITY);
  content->setPosition(content->x() + dx_, content->y() + dy_);
  // Leaving at a side or the top doesn't count, as gravity brings the piece down in the end.
  if (content->y() > Main::stageHeight) setShouldDestroy(true);
}
