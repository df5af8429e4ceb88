#pragma once
#include "board/stones/Stone.h"

// A candy of one of the six colours.
class StoneOne : public Stone {
 protected:
  void addStoneGraphics() override;
};
