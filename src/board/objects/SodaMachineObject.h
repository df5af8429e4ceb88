#pragma once
#include "board/objects/MultiTile.h"

// The soda machine: gives a bottle for every hit beside it, and stays.
class SodaMachineObject : public MultiTile {
 public:
  using MultiTile::MultiTile;

  int animateSoda();     // which way the bottle comes out: 1 to 3, from the large machine 4 to 6
  void animEmptySoda();  // no bottle is wanted
  Point getSodaBootlePos() const { return getPositionGlobal(); }

 private:
  void addGraphics() override;
  void endSoda();
  void endEmptySoda();
  bool isLarge() const { return dimWidth == 2; }

  Ref<Movie> idle_, serving_;
};
