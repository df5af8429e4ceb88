/*
 * Makes the larger board objects and clears the stones in their tiles() once their tasks are done.
 * create() picks the class by the record's type; init() then builds the sprite and has
 * addGraphics() draw on it. A press goes on as an event with the object's column, row and type.
 */
#include "board/objects/MultiTile.h"

#include "board/objects/SockObject.h"
#include "board/objects/SodaMachineObject.h"
#include "board/objects/SpecialPlatformObject.h"
#include "framework/MSprite.h"
#include "play/TileCreator.h"
#include "rules/grid/Solver.h"
#include "rules/matches/TurnInfo.h"

Ref<MultiTile> MultiTile::create(const SpecialElemsTask& record) {
  switch (record.type) {
    case TilesInfo::TILE_SPEC_PLATF:
      return make<SpecialPlatformObject>(record);
    case TilesInfo::TILE_SOCK:
      return make<SockObject>(record);
    case TilesInfo::TILE_SODA_MACHINE:
      return make<SodaMachineObject>(record);
    default:
      // Callers have to expect null for other types.
      return nullptr;
  }
}

void MultiTile::init(int x, int y, bool isAdd) {
  createSprite(x, y, isAdd, Anchor::corner, true);
  sprite_->onPress.addListener(bind(this, &MultiTile::onPressed));
  addGraphics();
  reset();
}

void MultiTile::refuseDimensions() { throw Error("no have texture for this dimesions"); }

void MultiTile::onPressed() { onClickStoneEvent.dispatch(TurnInfo{col, row, type}); }

Point MultiTile::getPositionGlobal() const {
  // Taken from the grid and not from the sprite, unlike in PieceView.
  return TileCreator::getInstance().getPositionByColRowGlobal(col, row);
}

bool MultiTile::deleteIfFinished() {
  if (!isTasksFinished()) return false;
  for (const auto& stone : tiles()) {
    // Asked a second time, other stones may have fallen into its cells.
    if (Solver::getInstance().getStone(stone->col, stone->row) == stone)
      TileCreator::getInstance().removeStone(stone->col, stone->row);
  }
  return true;
}

void MultiTile::destroy() {
  onClickStoneEvent.destroy();
  PieceView::destroy();
  BaseMultiTile::destroy();
}
