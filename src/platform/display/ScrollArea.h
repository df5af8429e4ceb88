#pragma once
#include "platform/base/Clock.h"
#include "platform/display/Container.h"

// A window on a larger content that follows the finger, goes on when thrown, and springs back.
// Every change of a position goes through the virtual setters.
class ScrollArea : public Container {
 public:
  ScrollArea(double width, double height) : areaWidth_(width), areaHeight_(height) {}
  void build() override;

  const Ref<Container>& content() const { return content_; }
  double areaWidth() const { return areaWidth_; }
  double areaHeight() const { return areaHeight_; }
  void setAreaSize(double width, double height);

  virtual double horizontalScrollPosition() const { return horizontal_.position; }
  virtual void setHorizontalScrollPosition(double position);
  virtual double verticalScrollPosition() const { return vertical_.position; }
  virtual void setVerticalScrollPosition(double position);
  Point contentOffset() const;  // as last laid out
  void setHorizontal(bool on) { horizontal_.on = on; }
  void setVertical(bool on) { vertical_.on = on; }
  // Sets the lowest and highest positions; runs at every change of either size.
  virtual void updateRange();
  void setHorizontalRange(double lowest, double highest);
  void setVerticalRange(double lowest, double highest);
  double lowestVertical() const { return vertical_.lowest; }
  double highestVertical() const { return vertical_.highest; }
  double lowestHorizontal() const { return horizontal_.lowest; }
  double highestHorizontal() const { return horizontal_.highest; }

  void setElastic(bool elastic) { elastic_ = elastic; }
  void setElasticity(double part) { elasticity_ = part; }
  virtual void stopScrolling();
  bool isScrolling() const;
  void setEnabled(bool enabled);
  void setClip(bool clip) { clip_ = clip; }

  Rect getBounds(const Node* space) const override;
  void draw(Batcher& batcher) const override;
  Node* hitTest(Point point) override;

 private:
  struct Axis {
    double position = 0, lowest = 0, highest = 0, speed = 0;
    bool on = true;
  };
  Ref<Container> content_;
  Axis horizontal_, vertical_;
  double areaWidth_, areaHeight_, elasticity_ = 0.2;
  bool elastic_ = true, enabled_ = true, clip_ = true;
};
