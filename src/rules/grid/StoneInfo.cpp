/*
 * Carries what lies on one stone over to another: of reads it, addInfoToTile sets it.
 */
#include "rules/grid/StoneInfo.h"

void StoneInfo::addInfoToTile(StoneBase& stone, const StoneInfo& info) {
  stone.marked = info.marked;
  stone.fixedElem = info.fixedElem;
  stone.setLockCount(info.lockNum);
  stone.setZephyrCount(info.zephyrNum);
  stone.setBubbleCount(info.bubleNum);
  // For a tileCounter of 1, of gives isDouble false, and the new stone then keeps the counter it
  // has.
  if (info.isDouble) stone.setTileCounter(info.doubleCounter);
}

StoneInfo StoneInfo::of(const StoneBase& model) {
  return {.lockNum = model.lockCount(),
          .zephyrNum = model.zephyrCount(),
          .bubleNum = model.bubbleCount(),
          .fixedElem = model.fixedElem,
          .isDouble = model.tileCounter() > 1,
          .doubleCounter = model.tileCounter()};
}
