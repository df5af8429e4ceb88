/*
 * Runs one movie at a time on the level clock, inside a sprite that show() puts on a layer. play()
 * swaps the movie, and free() takes sprite and movie away and marks the effect as free, so that
 * the next show() can use it again.
 */
#include "actions/effects/MovieEffect.h"

#include "actions/BaseAction.h"
#include "animation/LibraryBrisel.h"
#include "animation/Movie.h"
#include "app/Application.h"

Ref<Movie> MovieEffect::createMovie(const std::string& name) { return app()->animLib->createMovie(name); }

void MovieEffect::show(const Ref<Container>& layer, Point position, double scale) {
  _isFree = false;
  _sprite->setTouchable(false);
  _sprite->setScale(scale);
  createContent(layer, position, _sprite);
}

void MovieEffect::play(const Ref<Movie>& movie, const Callback& onEnd) {
  removeMovie();
  animMovie_ = movie;
  movie->goTo(0);
  if (onEnd) {
    movie->completeEvent->addListener(onEnd.held());
    movie->playOnce();
  }
  _sprite->addChild(movie);
  BaseAction::levelClock().add(movie);
}

void MovieEffect::removeMovie() {
  // The member is emptied first, so a repeated call finds nothing to do.
  const auto movie = std::exchange(animMovie_, nullptr);
  if (!movie) return;
  // A movie that is replaced must not report its end to the effect any more.
  movie->completeEvent->freeListeners();
  movie->leaveClock();
  movie->removeFromParent();
}

void MovieEffect::free() {
  _isFree = true;
  _sprite->removeFromParent();
  removeMovie();
}
