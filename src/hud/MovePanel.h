#pragma once
#include "platform/base/Object.h"

// The counter of moves.
class MovePanel : public Object {
 public:
  void onMove() {}
  int leftMoves = 0;
};
