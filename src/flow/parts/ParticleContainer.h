#pragma once
#include "framework/View.h"

class Movie;

// Confetti that keeps falling over the whole stage.
class ParticleContainer : public View {
 public:
  void build() override;

 private:
  void onFallen(const Ref<Movie>& particle);
};
