#pragma once
#include "actions/flights/EffectFlyingTile.h"

// The bottle that a soda machine has pushed out; it takes over from the machine's movie.
class EffectFlyingSoda : public EffectFlyingTile {
 public:
  // `machine`: the middle of its top left cell. `animType`: which of its movies plays, 1 to 6.
  EffectFlyingSoda(Point machine, Point end, int animType);
  void init() override;

 private:
  int animType_;
};
