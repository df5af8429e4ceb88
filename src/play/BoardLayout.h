#pragma once
#include "platform/base/Geometry.h"

class GamePlayConfig;

// How large a board is drawn and where, between the panels above and below it. All in stage units.
class BoardLayout {
 public:
  static int cellSize(int columns, int rows, bool withBanner);
  static void setCellSize(GamePlayConfig& config, int size);
  static Point corner(int width, int height, bool withBanner);  // top left
};
