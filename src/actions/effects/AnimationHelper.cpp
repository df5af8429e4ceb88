/*
 * Wraps a library movie in an element of the engine that removes itself. build() creates the
 * movie, places it in its container and puts it on a clock. From there the helper ends in one of
 * two ways: the movie completes and onEnd_ is called, or step() finds the movie disposed and
 * onEnd_ is dropped uncalled.
 */
#include "actions/effects/AnimationHelper.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"

AnimationHelper::AnimationHelper(std::string name, Ref<Container> target, Point position, Callback onEnd,
                                 bool playOnce, bool touchable, Ref<Container> layer)
    : name_(std::move(name)),
      target_(target ? std::move(target) : std::move(layer)),
      position_(position),
      onEnd_(onEnd.held()),
      playOnce_(playOnce),
      touchable_(touchable) {}

void AnimationHelper::build() {
  const auto create = playOnce_ ? ImageUtil::createOnePlayMovie : ImageUtil::createLoopPlayMovie;
  movie_ = create(name_, app()->animLib, {}, touchable_, bind(this, &AnimationHelper::onComplete));
  movie_->setScale(config()->blockScale);
  // The exchange lets go of the target, so the helper does not keep the container alive. The movie
  // runs on the level's juggler if there is one, else on the main clock.
  createMeshCont(movie_, target_ ? std::exchange(target_, nullptr) : layers()->effect, position_);
  (loc() && loc()->gameJuggler ? *loc()->gameJuggler : mainClock()).add(movie_);
}

Ref<AnimationHelper> AnimationHelper::play(const std::string& name, Point position, Callback onEnd,
                                           const Ref<Container>& target) {
  auto helper = make<AnimationHelper>(name, target, position, std::move(onEnd));
  engine()->addElement(helper);
  return helper;
}

// A target that is released takes the movie with it, and no end comes.
void AnimationHelper::step() {
  if (movie_ && movie_->isDisposed()) setShouldDestroy(true);
}

void AnimationHelper::onComplete() {
  setShouldDestroy(true);
  // Emptied before the call, so the callback cannot run a second time.
  std::exchange(onEnd_, nullptr)();
}

void AnimationHelper::destroy() {
  // movie_ is cleared first, so nothing reached from dispose() finds the old movie here.
  if (const auto movie = std::exchange(movie_, nullptr)) movie->dispose();
  onEnd_ = nullptr;
  View::destroy();
}
