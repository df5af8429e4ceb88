#pragma once
#include "board/stones/Stone.h"

// A booster that waits on the board. What it does when it fires belongs to its action.
class BaseBoosterStone : public Stone {
 protected:
  void addStoneGraphics() override { setOwnPicture(); }
  void animateAppearance() override;
  virtual void onAnimEnd();  // it stands on a played board, after its appearance if it has one
};
