/*
 * Declares an endless scale animation for one node, which can be halted, taken up again and ended.
 */
#pragma once
#include "framework/ILiveObect.h"

class Tween;

// Lets an object breathe around the scale that it has.
class LiveContent : public ILiveObect {
 public:
  static constexpr double MIN_SCALE = 0.97, MAX_SCALE = 1.03;
  static constexpr double SCALE_TIME = 0.9;  // seconds

  explicit LiveContent(Ref<Node> object, double scaleTime = SCALE_TIME, double delay = 0);
  void build() override;

  void stop() override;
  void resume() override;
  void destroy() override;
  Ref<Node> displayObject() const override { return object_; }

 private:
  void breathe();

  const Ref<Node> object_;
  // Both extremes are multiples of this fixed scale, so no error adds up from breath to breath.
  const Point scale_;
  const double scaleTime_;
  double delay_;
  bool isLow_ = false;
  Ref<Tween> tween_;
};
