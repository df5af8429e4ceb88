#pragma once
#include "board/stones/Stone.h"

// A gap in the board: nothing is seen.
class StoneHole : public Stone {};
