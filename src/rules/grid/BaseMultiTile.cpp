/*
 * Takes an object's place and size from its level record and gathers its stones from the board.
 */
#include "rules/grid/BaseMultiTile.h"

#include "rules/grid/Solver.h"

BaseMultiTile::BaseMultiTile(const SpecialElemsTask& record)
    : id(record.id),
      index(record.indx),
      col(record.pos.col),
      row(record.pos.row),
      dimWidth(record.dimensions.width),
      dimHeight(record.dimensions.height) {
  type = record.type;
}

void BaseMultiTile::addTilesToObject() {
  tiles_.clear();
  for (int y = row; y < row + dimHeight; ++y) {
    for (int x = col; x < col + dimWidth; ++x) {
      const Ref<StoneBase> stone = Solver::getInstance().getStone(x, y);
      // Empty cells and other types are skipped, so tiles() may hold fewer stones than the area
      // has cells.
      if (!stone || stone->type != type) continue;
      stone->specialID = id;
      tiles_.push_back(stone);
    }
  }
}
