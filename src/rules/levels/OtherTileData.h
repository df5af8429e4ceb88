#pragma once

// What a cell's code cannot hold: the colour of a colour platform.
struct OtherTileData {
  int type = 0;  // 70, the only kind
  int col = 0, row = 0;
  int int_param_1 = 0;  // colour 1 to 6, or 7 for eggs
  int int_param_2 = 0, int_param_3 = 0;
  bool operator==(const OtherTileData&) const = default;
};
