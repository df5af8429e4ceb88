/*
 * Shows a soda machine as an idle movie that gives way to a serving movie for each bottle. In play
 * animateSoda() hides the idle movie and endSoda() brings it back. Outside play there is only a
 * still icon and idle_ stays empty, so the two animations are for play only.
 */
#include "board/objects/SodaMachineObject.h"

#include "animation/Movie.h"
#include "basics/MMath.h"
#include "board/ObjectsCreator.h"

namespace {

constexpr int WAYS = 3;  // in which a bottle comes out of one machine
constexpr const char* servingMovies[2 * WAYS] = {"SodaMashineAnim",    "SodaMashineAnim2",
                                                 "SodaMashineAnim3",   "SodaMashineAnim2x",
                                                 "SodaMashineAnim2x2", "SodaMashineAnim2x3"};

}  // namespace

void SodaMachineObject::addGraphics() {
  // Only 1x1 and 2x2 pass; 1x2 or 3x3 is refused.
  if (dimWidth != dimHeight || (dimWidth != 1 && !isLarge())) refuseDimensions();
  if (isInPlay()) {
    idle_ = addMovie(isLarge() ? "SodaMashineEmpty" : "SodaMashineEmptyS",
                     bind(this, &SodaMachineObject::endEmptySoda));
    return;
  }
  const auto icon = content->addChild(ObjectsCreator::create(type));
  icon->setScale(pieceScale() * dimWidth);
  icon->setTouchable(true);
}

int SodaMachineObject::animateSoda() {
  // A large machine adds 3, so a random 2 becomes way 5 and plays the movie at index 4.
  const int way = MMath::randomInt(1, WAYS) + (isLarge() ? WAYS : 0);
  release(serving_);
  serving_ = playMovie(servingMovies[way - 1], bind(this, &SodaMachineObject::endSoda));
  idle_->setVisible(false);
  return way;
}

void SodaMachineObject::endSoda() {
  release(serving_);
  idle_->setVisible(true);
}

void SodaMachineObject::animEmptySoda() {
  release(serving_);
  replay(idle_);
}

void SodaMachineObject::endEmptySoda() { rewind(*idle_); }
