#pragma once
#include "hud/tutorial/TipPart.h"

class SampleMovie;

// The hands of a tip: one shows the swipe, one the double tap, one points at what is to be tapped.
class TipHandView : public TipPart {
 public:
  using TipPart::TipPart;
  void create();
  void destroy() override;

 private:
  void addHand(const char* movie, Point place);
  void showSwipeHand();
  Point firstOpenCell() const;
  Point pointerPlace() const;

  Ref<SampleMovie> _boosterSampleAnim;  // the pulse of a button
};
