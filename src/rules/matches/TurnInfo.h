#pragma once

// The stone that the player touched, as it was at that moment.
struct TurnInfo {
  int col = 0, row = 0;
  int type = 0;
};
