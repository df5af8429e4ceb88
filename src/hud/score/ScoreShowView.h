#pragma once
#include "framework/View.h"
#include "rules/levels/Cell.h"

class SampleMovie;

// Points that float up from a cell, after a delay.
class ScoreShowView : public View {
 public:
  // The position is in stage units.
  ScoreShowView(Point position, int count, Cell tileCoord, double delay = 0)
      : position_(position), _count(count), _tileCoords(tileCoord), _extraDelay(delay) {}
  void build() override;
  void destroy() override;

  Cell tileCoords() const { return _tileCoords; }
  EventSender onShowEnd{this};

 private:
  void show();
  void onShown();

  Point position_;
  int _count;
  Cell _tileCoords;
  double _extraDelay;
  Ref<SampleMovie> rise_;
};
