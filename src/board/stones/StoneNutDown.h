#pragma once
#include "board/stones/Stone.h"

// A nut, to be brought down to the last row.
class StoneNutDown : public Stone {
 public:
  int getMoveCountAfterEntered() const;  // -1 outside a level

 protected:
  void addStoneGraphics() override;

 private:
  int startMoveCount_ = 0;
};
