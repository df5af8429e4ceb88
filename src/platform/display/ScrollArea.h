#pragma once
#include <array>
#include <optional>

#include "platform/display/Container.h"
#include "platform/display/Touch.h"

// A window on a larger content that follows the finger, goes on when thrown, and springs back.
// Every change of a position goes through the virtual setters.
class ScrollArea : public Container {
 public:
  ScrollArea(double width, double height) : areaWidth_(width), areaHeight_(height) {}
  ~ScrollArea() override;
  void build() override;
  void dispose() override;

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
  double lowestVertical() { return followContent(), vertical_.lowest; }
  double highestVertical() { return followContent(), vertical_.highest; }
  double lowestHorizontal() { return followContent(), horizontal_.lowest; }
  double highestHorizontal() { return followContent(), horizontal_.highest; }

  void setElastic(bool elastic) { elastic_ = elastic; }
  void setElasticity(double part) { elasticity_ = part; }
  // The mouse wheel throws it as a finger would; positive notches lead toward the lowest position.
  void wheel(double notches);
  virtual void stopScrolling();
  bool isScrolling() const;  // dragged, thrown or springing back
  void setEnabled(bool enabled);
  void setClip(bool clip);

  // As large as the area, whatever the content.
  Rect getBounds(const Node* space) const override;
  void draw(Batcher& batcher) const override;
  Rect drawnArea() const override;
  // Gaps in the content belong to the area, so that a drag can start there.
  Node* hitTest(Point point) override;

 protected:
  // An area whose range does not depend on its content is spared the measuring.
  virtual bool followsContent() const { return true; }
  void enteredStage() override;
  void leftStage() override;

 private:
  class Motion;
  enum class State { resting, dragged, thrown, springing };
  struct Axis {
    double position = 0, lowest = 0, highest = 0;
    bool on = true;
    State state = State::resting;
    double from = 0, finger = 0;  // where the drag began
    double speed = 0;             // units a second
    double elapsed = 0;           // of the way back, which starts at `from`
    // The last frames of a drag, newest first: how long each took and where it ended.
    struct Frame {
      double seconds = 0, position = 0;
    };
    std::array<Frame, 8> trail{};
    double limited(double place) const { return std::clamp(place, lowest, highest); }
  };

  void touched(const TouchEvent& event);
  void drag(Axis& axis, double finger, double way);
  void release(Axis& axis);
  void springBack(Axis& axis);
  void advance(Axis& axis, double seconds);
  void advance(double seconds);
  void followContent();
  void followSizes();
  void setRange(Axis& axis, double lowest, double highest);
  void scroll(Axis& axis, double position);  // through the setters

  Ref<Container> content_;
  Ref<Motion> motion_;
  Axis horizontal_, vertical_;
  double areaWidth_, areaHeight_, elasticity_ = 0.2;
  Rect contentDrawn_;
  double contentWidth_ = 0, contentHeight_ = 0;
  std::optional<int> finger_;
  bool elastic_ = true, enabled_ = true, clip_ = true;
};
