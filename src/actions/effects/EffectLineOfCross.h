#pragma once
#include "actions/PointDirData.h"
#include "actions/effects/EffectBasic.h"

// The flash of a ray: grows from its cell over the whole row or column, then thins and fades.
class EffectLineOfCross : public EffectBasic {
 public:
  // On the stage: the top left corner of its own cell, and the middles of the line's first and last cell.
  EffectLineOfCross(Point startPnt, Point endAPnt, Point endBPnt, PointDirData::Dir dir)
      : startPnt_(startPnt), endAPnt_(endAPnt), endBPnt_(endBPnt), dir_(dir) {}
  void start() override;

 private:
  const Point startPnt_, endAPnt_, endBPnt_;
  const PointDirData::Dir dir_;
};
