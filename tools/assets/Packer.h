#pragma once
#include <vector>

// Places rectangles in a picture as small as possible. Sizes and places are even, so that a picture of
// half the size has the same layout.
struct Packed {
  int width = 0, height = 0;
  struct Spot {
    int x = 0, y = 0;
  };
  std::vector<Spot> spots;  // in the order of the sizes
};

struct Box {
  int width = 0, height = 0;
};

// `gap` pixels stay free around each. Width 0: they do not fit into `limit` x `limit`.
Packed pack(const std::vector<Box>& boxes, int gap, int limit);
