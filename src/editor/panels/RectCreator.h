#pragma once
#include "framework/MSprite.h"
#include "platform/display/Shapes.h"

// The outline of a rectangle, in stage units. It takes no touches.
class RectCreator : public MSprite {
 public:
  RectCreator(double x, double y, double width, double height, double thickness, Colour colour = 0xFFFFFF)
      : area_{x, y, width, height}, _rTickness(thickness), _rColor(colour) {}
  // The same in design units.
  static Ref<RectCreator> around(Rect area, double thickness, Colour colour = 0xFFFFFF);
  void build() override;

  Colour rColor() const { return _rColor; }
  void setRColor(Colour colour);

 private:
  void createRect();

  Rect area_;
  double _rTickness;
  Colour _rColor;
  Ref<Shapes> canvas_;
};
