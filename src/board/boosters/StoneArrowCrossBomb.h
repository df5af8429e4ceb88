#pragma once
#include "board/boosters/BaseBoosterStone.h"

// Clears its row and its column.
class StoneArrowCrossBomb : public BaseBoosterStone {};
