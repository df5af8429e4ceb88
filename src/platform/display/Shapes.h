#pragma once
#include <vector>

#include "platform/display/Image.h"

// Plain rectangles in drawing order.
class Shapes : public Node {
 public:
  void rect(double x, double y, double width, double height, Colour colour, double alpha = 1);
  void clear() { rects_.clear(); }

  Rect getBounds(const Node* space) const override;
  void draw(Batcher& batcher) const override;
  Node* hitTest(Point point) override;

 private:
  struct Plain {
    Rect area;
    Colour colour;
    double alpha;
  };
  std::vector<Plain> rects_;
};
