#pragma once
#include "rules/matches/PossibleMatchInfo.h"

// Which single moves make a match. Merging two equal stones or filling a jar is not looked for.
class PossiblesSolver {
 public:
  explicit PossiblesSolver(const BoardCells& board) : board_(board) {}

  // The moves of the stone on this cell, the longest first.
  PossibleMoves getCombinationFromPos(int col, int row) const;
  bool lookForPossibles() const;  // whether any cell has one

  // These two look for lines only, and from locked stones as well.
  // The neighbour with which the stone of this cell would change places to make a line, or none.
  Ref<StoneBase> getStoneToTurnFromPos(int col, int row) const;
  // Whether there is one, or this stone is the first of two that wait for a third in their row or column.
  bool isPossibleFromPos(int col, int row) const;

 private:
  bool isTarget(int place, int kind) const;
  bool same(int place, int kind) const { return board_.kind[place] == kind; }
  bool makesLine(int from, int forward, int side) const;

  const BoardCells& board_;
};
