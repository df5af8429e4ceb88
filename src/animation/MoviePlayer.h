#pragma once
#include <vector>

#include "platform/display/Container.h"

class Movie;

// Advances every movie below a container, the newest first. Movies inside movies are their parents' work.
class MoviePlayer : public Object {
 public:
  explicit MoviePlayer(Ref<Container> container) : container_(std::move(container)) {}
  ~MoviePlayer() override { forgetMovies(); }
  void build() override;
  void advanceTime(double seconds);
  void dispose() override;

 private:
  void forgetMovies();
  void added(const Ref<Node>& node);
  void removed(const Ref<Node>& node);

  Ref<Container> container_;
  std::vector<Ref<Movie>> movies_;
};
