#pragma once
#include "hud/tools/BonusIcon.h"

// The painter: tap a stone, then choose from a fan the colour that all like it shall have.
class ThirdBomb : public BonusIcon {
 public:
  ThirdBomb(int x, int y, int startLevel);
  void setBomb(Cell cell, int kind = -1) override;

 private:
  void setChoosersButtons();
  void onSelectChooseButton(AnimTouchButton* button);

  Cell setPoint_;
};
