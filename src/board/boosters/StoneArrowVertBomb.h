#pragma once
#include "board/boosters/BaseBoosterStone.h"

// Clears its column.
class StoneArrowVertBomb : public BaseBoosterStone {};
