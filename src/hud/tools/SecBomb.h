#pragma once
#include "hud/tools/BonusIcon.h"

// The colour pistol: tap a stone, and all of its kind go.
class SecBomb : public BonusIcon {
 public:
  SecBomb(int x, int y, int startLevel);
  void setBomb(Cell cell, int kind = -1) override;
};
