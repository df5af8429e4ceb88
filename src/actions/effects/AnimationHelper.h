#pragma once
#include <string>

#include "framework/View.h"

class Movie;

// Plays one movie of the common library at the size of the board's pieces, then cleans up.
class AnimationHelper : public View {
 public:
  // Without a target the movie goes on `layer`, or else on the effect layer. Whoever makes it puts it on
  // the engine. It keeps the object of onEnd alive.
  AnimationHelper(std::string name, Ref<Container> target, Point position, Callback onEnd = {},
                  bool playOnce = true, bool touchable = false, Ref<Container> layer = nullptr);
  void build() override;

  // The usual case: once, in the target or else on the effect layer, already on the engine.
  static Ref<AnimationHelper> play(const std::string& name, Point position, Callback onEnd = {},
                                   const Ref<Container>& target = nullptr);

  const Ref<Movie>& movie() const { return movie_; }
  void step() override;
  void destroy() override;

 private:
  void onComplete();

  std::string name_;
  Ref<Container> target_;
  Point position_;
  Callback onEnd_;
  bool playOnce_, touchable_;
  Ref<Movie> movie_;
};
