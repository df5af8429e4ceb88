#pragma once
#include "board/stones/Stone.h"

// A cell of a sock, which does the drawing.
class StoneSockObject : public Stone {};
