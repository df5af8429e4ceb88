#pragma once

// A cell and the axis of a ray through it.
struct PointDirData {
  enum class Dir { none, vert, hor };
  int col = -1, row = -1;
  Dir dir = Dir::none;
};
