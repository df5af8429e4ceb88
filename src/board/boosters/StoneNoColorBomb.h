#pragma once
#include "board/boosters/BaseBoosterStone.h"

// The popcorn bomb; in play it never holds still.
class StoneNoColorBomb : public BaseBoosterStone {
 protected:
  void onAnimEnd() override;
};
