#pragma once
#include "rules/matches/MatchList.h"

// All matches of a board: shapes and lines that weigh 4 or more first, the heaviest in front, then what is
// left in squares, rows and columns.
MatchList findMatches(const BoardCells& board);
