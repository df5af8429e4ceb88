#pragma once
#include "hud/tools/BonusIcon.h"

// The designer: choose a shape, then tap the stone around which it is cleared.
class FirstBomb : public BonusIcon {
 public:
  FirstBomb(int x, int y, int startLevel);
  void setBomb(Cell cell, int kind = -1) override;

 protected:
  void useBonus() override;
  void onArmed() override;

 private:
  void onSelectChooseButton(AnimTouchButton* button);
};
