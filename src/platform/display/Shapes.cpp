/*
 * Keeps coloured boxes in one quad list that drawing, measuring and hit testing share, so a touch
 * is tested against the same boxes that are drawn; areaChanged() follows each change of the list.
 */
#include "platform/display/Shapes.h"

#include "platform/display/QuadList.h"

Shapes::Shapes() : quads_(std::make_unique<QuadList>()) {}
Shapes::~Shapes() = default;

void Shapes::rect(double x, double y, double width, double height, Colour colour, double alpha) {
  if (width <= 0 || height <= 0) return;
  quads_->add(QuadList::box({x, y, width, height}, nullptr, colour, alpha), nullptr);
  areaChanged();
}

void Shapes::clear() {
  quads_->clear();
  areaChanged();
}

void Shapes::draw(Batcher& batcher) const { quads_->draw(batcher, matrixToStage(), {}); }
Rect Shapes::drawnArea() const { return quads_->area(); }
Node* Shapes::hitTest(Point point) { return quads_->contains(point) ? this : nullptr; }
