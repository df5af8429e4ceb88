#pragma once
#include "framework/View.h"
#include "platform/base/Easing.h"

// A picture that flies on a curve through a middle point and leaves a trail. Its owner listens to
// removeEvent, calls init() and puts it on the engine, which ends it with the level.
class EffectBaseToTaskFly : public View {
 public:
  EventSender removeEvent{this};  // it has arrived, and releases itself next

  virtual void init() = 0;  // builds the picture and starts
  void step() override;
  void destroy() override;

 protected:
  // Stage units. The trail has the colour of a kind of stone.
  EffectBaseToTaskFly(Point start, Point end, int trailType)
      : _startPos(start), _endPoint(end), trailType_(trailType) {}

  // Halfway, and by chance to the left or right.
  virtual Point getMidPoint() const;
  // Seconds for the way through the middle point, at design units a second.
  double flightTime(Point middle, double speed) const;
  // Sends the content off. The way is on the main clock: it goes on during a pause.
  void fly(Point middle, double seconds, double curviness, Easing easing);
  virtual void onFlyEnd();
  bool isFlying() const { return isFlying_; }

  Point _startPos, _endPoint;

 private:
  void activateParticle();

  int trailType_;
  bool isFlying_ = false;
  int counter_ = 0;  // frames flown
};
