/*
 * Finds the largest whole cell size that fits the free area, stores it with the values derived
 * from it, and centres the finished board. cellSize() and corner() take their margins from
 * different constants, so a change to one does not move the other.
 */
#include "play/BoardLayout.h"

#include <algorithm>

#include "app/Main.h"
#include "basics/DeviceAdapt.h"
#include "rules/levels/GamePlayConfig.h"
#include "services/KVMobileUtils.h"

namespace {

// Design units.
constexpr int TOP_MENU_HEIGHT = 365, BOTTOM_MENU_HEIGHT = 250, MARGIN_VER = 140;
constexpr int NARROW_MARGIN = 18, WIDE_MARGIN = 100;  // on each side
constexpr int NARROW_LARGEST_CELL = 220, WIDE_LARGEST_CELL = 190;

int whole(double designUnits) { return int(DeviceAdapt::adaptSize(designUnits)); }

}  // namespace

int BoardLayout::cellSize(int columns, int rows, bool withBanner) {
  const int banner = withBanner ? int(KVMobileUtils::BANNERAD_HEIGHT / Main::scaleY) : 0;
  const double width = Main::stageWidth - 2 * whole(Main::isiPhone ? NARROW_MARGIN : WIDE_MARGIN);
  const double height = Main::stageHeight - DeviceAdapt::adaptSize(TOP_MENU_HEIGHT + BOTTOM_MENU_HEIGHT) -
                        banner - whole(MARGIN_VER);
  // The tightest limit wins: 964 units for 9 columns, 1000 for 9 rows and a cap of 220 give
  // min(107, 111, 220) = 107. A count of zero is taken as 1 to avoid dividing by zero.
  return std::min({int(width / std::max(columns, 1)), int(height / std::max(rows, 1)),
                   whole(Main::isiPhone ? NARROW_LARGEST_CELL : WIDE_LARGEST_CELL)});
}

void BoardLayout::setCellSize(GamePlayConfig& config, int size) {
  config.blockSize = size;
  config.blockScale = size / DeviceAdapt::adaptSize(GamePlayConfig::BLOCK_SIZE);
  config.TILE_OFFSET_X = config.TILE_OFFSET_Y = size / 2.0;
}

Point BoardLayout::corner(int width, int height, bool withBanner) {
  const int top = whole(GamePlayConfig::UP_HEIGHT_OFFSET);
  const int bottom = whole(GamePlayConfig::BOTTOM_HEIGHT_OFFSET) +
                     (withBanner ? whole(GamePlayConfig::BOTTOM_BANNER_OFFSET) : 0);
  const int freeHeight = int(Main::stageHeight) - top - bottom;
  // With top 300, free height 1500 and board height 900, up is 300 + 750 - 450 = 600. A board
  // higher than the free space starts above top.
  const int left = int(Main::stageWidth - width) / 2, up = top + freeHeight / 2 - height / 2;
  return {double(left), double(up)};
}
