#pragma once
#include "solver/PossibleMatchInfo.h"

// Which single moves make a match. Merging two equal stones or filling a jar is not looked for.
class PossiblesSolver {
 public:
  explicit PossiblesSolver(const BoardCells& board) : board_(board) {}

  // The moves of the stone on this cell, the longest first.
  PossibleMoves getCombinationFromPos(int col, int row) const;
  bool lookForPossibles() const;

 private:
  bool isTarget(int place, int kind) const;
  bool same(int place, int kind) const { return board_.kind[place] == kind; }
  bool completesMatch(int from, int forward) const;

  const BoardCells& board_;
};
