/*
 * Keeps a tile's type in step with its layers of chocolate and reads a conveyor's step from that
 * type.
 */
#include "rules/grid/BackTileBase.h"

#include "rules/grid/TileFactory.h"

void BackTileBase::setParams(int backType, int newCol, int newRow) {
  type = backType;
  col = newCol;
  row = newRow;
}

void BackTileBase::setBreakeCount(int count) {
  previousBreakeCount_ = breakeCount_;
  breakeCount_ = count;
  type = TileFactory::getBreakIdByCount(count);
  // Called last, so an override sees the new type and can compare the old count with the new.
  updateSpecialGraphics();
}

Cell BackTileBase::getPlatformDirection() const {
  switch (type) {
    case TilesInfo::BACK_MOVING_LEFT:
      return {-1, 0};
    case TilesInfo::BACK_MOVING_UP:
      return {0, -1};
    case TilesInfo::BACK_MOVING_RIGHT:
      return {1, 0};
    case TilesInfo::BACK_MOVING_DOWN:
      return {0, 1};
    default:
      return {0, 0};
  }
}
