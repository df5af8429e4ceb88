#pragma once
#include "board/boosters/BaseBoosterStone.h"

// Clears its row.
class StoneArrowHorizBomb : public BaseBoosterStone {};
