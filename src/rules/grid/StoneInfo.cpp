#include "rules/grid/StoneInfo.h"

void StoneInfo::addInfoToTile(StoneBase& stone, const StoneInfo& info) {
  stone.marked = info.marked;
  stone.fixedElem = info.fixedElem;
  stone.setLockCount(info.lockNum);
  stone.setZephyrCount(info.zephyrNum);
  stone.setBubbleCount(info.bubleNum);
  if (info.isDouble) stone.setTileCounter(info.doubleCounter);
}
