#pragma once
#include "rules/levels/Cell.h"

// A swipe from one cell to its neighbour; with one cell twice, two taps on a booster.
struct Move {
  Cell from, to;
  bool isDoubleTap() const { return from == to; }
  bool operator==(const Move&) const = default;
};
