#pragma once
#include "framework/View.h"

// Something on the effect layer that is thrown and falls out of the stage, by fixed steps a frame.
// Whoever makes it puts it on the engine.
class FallingPiece : public View {
 public:
  struct Look {
    double scX = 1, scY = 1;
    double rot = 0;  // radians
  };
  void step() override;

 protected:
  // Without a look, size and turn are drawn at random.
  FallingPiece(Point position, std::optional<Look> look) : position_(position), look_(look) {}
  void show(const Ref<Node>& picture);
  // At a random angle between two (degrees) with a random power; `down` is the share of it that goes down.
  void launch(int fromAngle, int toAngle, double down);

  Point position_;

 private:
  std::optional<Look> look_;
  double dx_ = 0, dy_ = 0;
};
