#pragma once
#include <string>

#include "framework/View.h"

class Movie;
class SampleMovie;
class VornTextField;

// What a diamond counter shows when its balance changes: a movie, and the amount with its sign.
class AnimAmount : public View {
 public:
  struct Look {
    std::string sign, movie;
    Point movieAt, textAt;  // design units
    std::string textMotion;
  };
  explicit AnimAmount(Look look) : look_(std::move(look)) {}
  void build() override;
  void startAnimate(int amount);
  void destroy() override;

 private:
  void onMovieEnded();
  void onTextEnded();

  const Look look_;
  Ref<Movie> movie_;
  Ref<Container> textHolder_;
  Ref<VornTextField> text_;
  Ref<SampleMovie> textMotion_;
};
