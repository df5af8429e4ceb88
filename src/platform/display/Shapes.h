#pragma once
#include "platform/display/Image.h"

class QuadList;

// Plain rectangles in drawing order.
class Shapes : public Node {
 public:
  Shapes();
  ~Shapes() override;
  // Without extent it draws nothing.
  void rect(double x, double y, double width, double height, Colour colour, double alpha = 1);
  void clear();

  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  Node* hitTest(Point point) override;

 private:
  std::unique_ptr<QuadList> quads_;
};
