/*
 * Works out areas in stage units and lays black pieces over them. A shadow with a hole is made by
 * passing the four results of around to cover.
 */
#include "hud/Shade.h"

#include "app/Main.h"
#include "framework/ImageUtil.h"
#include "play/GameLocation.h"
#include "play/TileCreator.h"
#include "rules/levels/GamePlayConfig.h"

Rect Shade::stage() { return {0, 0, Main::stageWidth, Main::stageHeight}; }

// Starts at the corner of cell 0, 0 and takes its size from the level's layout.
Rect Shade::board() {
  const Rect first = cell({0, 0});
  const auto level = GameLocation::instance();
  return {first.left, first.top, double(level->tilesLayWidth()), double(level->tilesLayHeight())};
}

Rect Shade::cell(Cell cell) {
  const Point corner = TileCreator::getInstance().getPosByColRowGlobOffset(cell.col, cell.row);
  const double size = Controller::config()->blockSize;
  return {corner.x, corner.y, size, size};
}

// The strips above and below span the stage, those beside are as high as the area, so none
// overlap. On a stage of 1000 by 2000, an area at 100, 300 of 800 by 900 leaves strips 300 high
// above, 100 wide at each side and 800 high below.
std::array<Rect, 4> Shade::around(const Rect& area) {
  return {{{0, 0, Main::stageWidth, area.top},
           {0, area.top, area.left, area.height},
           {area.right(), area.top, Main::stageWidth - area.right(), area.height},
           {0, area.bottom(), Main::stageWidth, Main::stageHeight - area.bottom()}}};
}

void Shade::cover(Container& shadow, const Rect& area, bool takesTouches) {
  if (area.isEmpty()) return;
  const auto piece =
      ImageUtil::createSquare("blackBack", 0, 0, area.width, area.height, false, nullptr, takesTouches);
  piece->setPosition(area.left, area.top);  // unrounded: a gap or an overlap would show as a line
  shadow.addChild(piece);
}
