#pragma once
#include <string>

#include "actions/effects/EffectBasic.h"

class Movie;

// An effect that shows one movie at a time, on the level clock. That movie keeps the effect alive, until it
// ends or goes with its layer.
class MovieEffect : public EffectBasic {
 public:
  void free() override;  // takes it off its layer; it can be shown again

 protected:
  static Ref<Movie> createMovie(const std::string& name);
  void show(const Ref<Container>& layer, Point position, double scale = 1);
  // From its start, in the place of the last one. Without `onEnd` it loops.
  void play(const Ref<Movie>& movie, const Callback& onEnd = {});

 private:
  void removeMovie();

  Ref<Movie> animMovie_;
};
