#pragma once
#include "board/boosters/BaseBoosterStone.h"

// Clears every stone of one colour.
class StoneColorKiller : public BaseBoosterStone {};
