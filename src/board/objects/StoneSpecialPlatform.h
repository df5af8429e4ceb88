#pragma once
#include "board/stones/Stone.h"

// A cell of a basket, which does the drawing.
class StoneSpecialPlatform : public Stone {};
