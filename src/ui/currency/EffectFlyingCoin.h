#pragma once
#include "framework/View.h"

class Movie;

// One diamond on its way to the counter.
class EffectFlyingCoin : public View {
 public:
  static constexpr double FLY_TIME = 0.5;  // seconds

  // Points of the container.
  EffectFlyingCoin(Point startPos, Point endPoint, Ref<Container> targetContainer)
      : start_(startPos), end_(endPoint), target_(std::move(targetContainer)) {}
  void init();
  void destroy() override;

  EventSender removeEvent{this};  // it has arrived

 private:
  void onArrived();

  const Point start_, end_;
  Ref<Container> target_;
  Ref<Movie> movie_;
};
