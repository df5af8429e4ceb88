/*
 * Turns a level into a small picture by building its real pieces, drawing them into a texture and
 * destroying them again. LevelCell asks faultOf first and calls draw when there is no fault. The
 * work goes through the shared Solver and TileCreator, so a drawing replaces the board that the
 * solver held, and no caller may count on that board afterwards.
 */
#include "editor/browser/Thumbnail.h"

#include <ranges>

#include "board/BackTile.h"
#include "board/objects/MultiTile.h"
#include "board/stones/Stone.h"
#include "platform/display/RenderTexture.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/levels/LevelCheck.h"

namespace {

constexpr double OVERSIZE = 2;  // drawn larger than it is shown, which smooths the small pieces

// From the lowest to the topmost; the corner of the first cell lies at the origin.
std::vector<Ref<PieceView>> createPieces(const LevelData& level) {
  Solver& solver = Solver::getInstance();
  TileCreator& creator = TileCreator::getInstance();
  const GamePlayConfig& cells = *Controller::config();
  // Comes first, as the sizes, tiles and stones below are read from the solver.
  solver.init(EditingLevelData(level));
  creator.startPosX = int(cells.TILE_OFFSET_X);
  creator.startPosY = int(cells.TILE_OFFSET_Y);

  std::vector<Ref<PieceView>> pieces;
  for (int row = 0; row < solver.vertLen(); ++row)
    for (int col = 0; col < solver.horLen(); ++col)
      if (const auto tile = solver.getBackTile(col, row))
        pieces.push_back(creator.addBackTile(tile->type, col, row, false));
  solver.forEachStone([&](const Ref<StoneBase>& model) {
    // A stone in a cell without a back tile is left out, as that cell is no part of the board.
    if (!solver.getBackTile(model->col, model->row)) return;
    const StoneInfo info = StoneInfo::of(*model);
    pieces.push_back(creator.addStone(model->type, model->col, model->row, &info, false));
  });
  for (const SpecialElemsTask& record : level.platforms) {
    const auto object = MultiTile::create(record);
    if (!object) continue;
    const Point place = creator.getPositionByColRow(record.pos.col, record.pos.row);
    object->init(int(place.x), int(place.y), false);
    pieces.push_back(object);
  }
  // The creator is shared, so the start set for this picture must not be left to its next user.
  creator.startPosX = creator.startPosY = 0;
  return pieces;
}

}  // namespace

// Takes a copy, because records that are no object cells are removed before the check and the
// caller's level must keep them.
std::string Thumbnail::faultOf(LevelData level) {
  std::erase_if(level.platforms, [](const auto& record) { return !TilesInfo::isObjectCell(record.type); });
  return boardFault(level);
}

Ref<Image> Thumbnail::draw(const LevelData& level, double side) {
  const auto pieces = createPieces(level);
  const auto board = make<Container>();
  for (const auto& piece : pieces)
    if (piece->content) board->addChild(piece->content);

  Solver& solver = Solver::getInstance();
  const double cell = Controller::config()->blockSize;
  const Rect area{0, 0, solver.horLen() * cell, solver.vertLen() * cell};
  // The longer side decides. A board of 800 by 400 for a side of 320 gets the scale 0.8 and a
  // canvas of 640 by 320; shown at half size it is 320 by 160 and stands 80 from the top.
  const double scale = OVERSIZE * side / std::max(area.width, area.height);
  const auto canvas = make<RenderTexture>(area.width * scale, area.height * scale);
  canvas->draw(*board, area);

  // The pieces are needed until the canvas is drawn. They go from the topmost down, and before the
  // solver's tiles they were made from.
  for (const auto& piece : pieces | std::views::reverse) piece->destroy();
  solver.destroyTiles();

  const auto picture = make<Image>(canvas->texture());
  picture->setScale(1 / OVERSIZE);
  picture->setPosition((side - picture->width()) / 2, (side - picture->height()) / 2);
  return picture;
}
