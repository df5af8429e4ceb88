#pragma once
#include "actions/flights/EffectBaseToTaskFly.h"

// A candy that is lobbed into a sock, with its shadow passing below.
class EffectFlyingToSock : public EffectBaseToTaskFly {
 public:
  // It arches above the row that lies at `arcRowY`.
  EffectFlyingToSock(Point start, Point end, int tileType, double arcRowY)
      : EffectBaseToTaskFly(start, end, tileType), tileType_(tileType), arcRowY_(arcRowY) {}
  void init() override;
  void destroy() override;

 private:
  Point getMidPoint() const override;
  void takeOff();

  int tileType_;
  double arcRowY_;
  Ref<Node> shadow_;
};
