#pragma once
#include "animation/PlayedMovie.h"

class MoviePlayer;

// One keyframed symbol of an animation library.
class Movie : public PlayedMovie {
 public:
  using PlayedMovie::PlayedMovie;
  void build() override;
  void dispose() override;  // lets go of its listeners too: one may hold its owner

  Rect getBounds(const Node* space) const override { return layerBounds(space); }

  // For the layer that switches to this movie: begins anew and sits out the step that comes next.
  void addedToLayer() { restart(); }

 private:
  friend class MoviePlayer;
  MoviePlayer* player_ = nullptr;
};
