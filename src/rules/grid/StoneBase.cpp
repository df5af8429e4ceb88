/*
 * Answers what a stone is and what may be done with it, from its type, its counters and a few
 * flags. The counter setters redraw through updateSpecialGraphics(), whereas setParams() writes
 * the fields directly. Neighbours are not stored: they are looked up on the one board by the
 * stone's own col and row, so these must agree with its cell.
 */
#include "rules/grid/StoneBase.h"

#include <algorithm>

#include "rules/grid/Solver.h"

using T = TilesInfo;

// Counters that the type does not set, such as locks and bubbles, keep their values.
void StoneBase::setParams(int stoneType, int newCol, int newRow) {
  type = stoneType;
  col = newCol;
  row = newRow;
  if (type == T::TILE_CHEST) cookieCount_ = 3;
  if (type == T::TILE_SODA_MACHINE) cookieCount_ = 1;
  // The codes are consecutive: TILE_COOKIES_ONE gives 1 hit, the next code 2.
  if (T::isCookie(type)) cookieCount_ = type - T::TILE_COOKIES_ONE + 1;
  if (type == T::BACK_ZEPHYR) zephyrCount_ = 1;
  // setTileInNewPlace() links the stone, so it has to come after this call.
  isLinked_ = false;
  moving = isInited = marked = isActivatedByBooster = isSideMoved = false;
  fallPhase = FALL_NONE;
  animDelay = 0;
}

void StoneBase::reset() {
  ObjectBasic::reset();
  isInited = false;
}

bool StoneBase::isCookies() const {
  return type == T::TILE_CHEST || type == T::TILE_MIXER || type == T::TILE_SODA_MACHINE || T::isCookie(type);
}

void StoneBase::setCookieCount(int count) {
  cookieCount_ = std::max(count, 0);
  updateSpecialGraphics();
}

void StoneBase::setLockCount(int count) {
  lockCount_ = count;
  updateSpecialGraphics();
}

void StoneBase::setZephyrCount(int count) {
  zephyrCount_ = count;
  updateSpecialGraphics();
}

void StoneBase::setBubbleCount(int count) {
  bubbleCount_ = count;
  updateSpecialGraphics();
}

void StoneBase::setTileCounter(int count) {
  // A stone counts at least for itself.
  tileCounter_ = std::max(count, 1);
  updateSpecialGraphics();
}

bool StoneBase::isTileObstacle() const {
  return isHole() || isCookies() || lockCount_ > 0 || zephyrCount_ > 0 || isPartOfObject();
}

// A stone that is sliding diagonally counts as not movable until isSideMoved is cleared.
bool StoneBase::isTileMovableExeptLock() const {
  return !isHole() && !isCookies() && !isSideMoved && zephyrCount_ <= 0 && !isPartOfObject();
}

bool StoneBase::isTileNonBreakable() const {
  return type == T::TILE_SODA_MACHINE || type == T::TILE_SODA_BIG_MACHINE || type == T::TILE_MIXER;
}

bool StoneBase::isTileCanMegaColorKiller() const { return !isHole() && !isSideMoved && !isPartOfObject(); }

bool StoneBase::isCanEatZephyr() const {
  return !isTileObstacle() && type != T::TILE_EMPTY && !downMovable();
}

// Locks are not asked about, so a locked candy can still be part of a match.
bool StoneBase::isCanCreateMatch() const {
  const bool isFiring = bomb() || arrowVertiBomb() || arrowHorizBomb() || arrowCrossBomb() || killer();
  return type != T::TILE_SPEC_BOTTLE && type != T::TILE_EMPTY && !isHole() && !isPartOfObject() &&
         zephyrCount_ <= 0 && !downMovable() && !isCookies() && !isFiring;
}

bool StoneBase::isBoosterTile() const {
  // Relies on the order of the codes: a type numbered between these two becomes a booster.
  return type >= T::TILE_NOCOLOR_BOMB && type <= T::TILE_MB_COLOR_CHANGER;
}

bool StoneBase::canBoosterDeleteTile() const { return !marked && !downMovable() && !isTileObstacle(); }

Stones StoneBase::neighbourArr() const {
  Stones around;
  for (const Ref<StoneBase>& stone : {leSt(), upSt(), riSt(), dnSt()}) {
    if (stone) around.push_back(stone);
  }
  return around;
}

// Both stones must be linked, so one that was taken out with remFromNeighbour() neither sees the
// others nor is seen, even if it still stands in the grid.
Ref<StoneBase> StoneBase::neighbour(int right, int down) const {
  if (!isLinked_) return nullptr;
  const Ref<StoneBase> stone = Solver::getInstance().getStone(col + right, row + down);
  return stone && stone->isLinked_ ? stone : nullptr;
}
