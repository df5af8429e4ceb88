/*
 * Keeps a list of movies below a container by listening for nodes that come and go, and passes
 * time steps on to them. A movie's player_ tells which player has it, and added, removed and
 * advanceTime go by that pointer.
 */
#include "animation/MoviePlayer.h"

#include <ranges>

#include "animation/Movie.h"

void MoviePlayer::build() {
  container_->onAddedBelow.connect(bind(this, &MoviePlayer::added));
  container_->onRemovedBelow.connect(bind(this, &MoviePlayer::removed));
}

void MoviePlayer::added(const Ref<Node>& node) {
  if (const auto movie = std::dynamic_pointer_cast<Movie>(node)) {
    // Taking a movie that has a player already, or that sits directly in another Movie, would
    // advance it twice in a step.
    if (movie->player_ || dynamic_cast<Movie*>(movie->parent())) return;
    movie->player_ = this;
    movies_.push_back(movie);
  } else if (const auto container = std::dynamic_pointer_cast<Container>(node)) {
    // The search goes down through other containers but stops at a movie, so what is nested in one
    // is not looked at.
    for (int i = container->childCount(); i-- > 0;) added(container->childAt(i));
  }
}

void MoviePlayer::removed(const Ref<Node>& node) {
  if (const auto movie = std::dynamic_pointer_cast<Movie>(node)) {
    if (movie->player_ != this) return;
    movie->player_ = nullptr;
    std::erase(movies_, movie);
  } else if (const auto container = std::dynamic_pointer_cast<Container>(node)) {
    for (int i = container->childCount(); i-- > 0;) removed(container->childAt(i));
  }
}

void MoviePlayer::advanceTime(double seconds) {
  const auto movies = movies_;  // they may come and go meanwhile
  for (const auto& movie : std::views::reverse(movies))
    if (movie->player_ == this) movie->advanceTime(seconds);
}

void MoviePlayer::dispose() {
  container_->onAddedBelow.disconnect(bind(this, &MoviePlayer::added));
  container_->onRemovedBelow.disconnect(bind(this, &MoviePlayer::removed));
  forgetMovies();
  Object::dispose();
}

void MoviePlayer::forgetMovies() {
  // Movies can outlive the player: an old pointer would dangle and keep other players from taking
  // them.
  for (const auto& movie : movies_) movie->player_ = nullptr;
  movies_.clear();
}
