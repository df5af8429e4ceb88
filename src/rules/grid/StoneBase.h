#pragma once
#include <vector>

#include "platform/base/Object.h"
#include "rules/grid/ObjectBasic.h"
#include "rules/levels/Cell.h"
#include "rules/levels/TilesInfo.h"

class StoneBase;
using Stones = std::vector<Ref<StoneBase>>;

// What stands on one cell: candy, booster, obstacle. The rules work with these plain stones; the shown
// ones derive from them and redraw in updateSpecialGraphics().
class StoneBase : public ObjectBasic {
 public:
  static constexpr int FALL_NONE = 0, FALL_DOWN = 1, FALL_SIDE_DOWN = 2;

  int col = 0, row = 0;
  Cell coordinats() const { return {col, row}; }

  // Makes a new stone of this type, free of neighbours and marks.
  virtual void setParams(int stoneType, int newCol, int newRow);

  bool isHole() const { return type == TilesInfo::TILE_HOLE; }
  bool downMovable() const { return type == TilesInfo::TILE_NUTS_DOWN; }
  bool isCookies() const;  // obstacles that are opened by hits beside them
  bool bomb() const { return type == TilesInfo::TILE_NOCOLOR_BOMB || type == TilesInfo::TILE_MB_ROMB_BOMB; }
  bool arrowVertiBomb() const { return type == TilesInfo::TILE_NOCOLOR_VERT_ARROW; }
  bool arrowHorizBomb() const { return type == TilesInfo::TILE_NOCOLOR_HOR_ARROW; }
  bool arrowCrossBomb() const { return type == TilesInfo::TILE_NOCOLOR_CROSS_ARROW; }
  bool killer() const { return type == TilesInfo::TILE_COLOR_KILLER; }

  int cookieCount() const { return cookieCount_; }  // hits left
  virtual void setCookieCount(int count);
  int lockCount() const { return lockCount_; }  // layers
  virtual void setLockCount(int count);
  int zephyrCount() const { return zephyrCount_; }
  virtual void setZephyrCount(int count);
  int bubbleCount() const { return bubbleCount_; }
  virtual void setBubbleCount(int count);
  int tileCounter() const { return tileCounter_; }  // how many stones it counts for: 1 to 3
  virtual void setTileCounter(int count);

  bool moving = false;       // a swap, a fall or a removal runs
  bool isSideMoved = false;  // slides diagonally
  int fallPhase = FALL_NONE;
  double animDelay = 0;  // seconds before its next fall
  bool isInited = false;
  bool marked = false;  // set-up: fixed by the level; play: in a match beside a sock, safe from boosters
  bool fixedElem = false;
  bool doubled = false;
  bool isActivatedByBooster = false;
  bool isCanBoosterActivated = true;  // false for a booster made in this wave of actions
  bool isPrepToFly = false;
  bool isAnimated = false;
  bool isNeedAnimAppear = false;
  int specialID = -1;  // the object over several cells that it belongs to

  bool isTileObstacle() const;
  bool isTileMovable() const { return lockCount_ <= 0 && isTileMovableExeptLock(); }
  bool isTileMovableExeptLock() const;
  bool isTileNonBreakable() const;
  bool isTileCanColorKiller() const { return isTileMovableExeptLock(); }
  bool isTileCanMegaColorKiller() const;
  bool canColorChange() const { return TilesInfo::isColor(type); }
  bool isCanSetSecondBooster() const { return type != TilesInfo::TILE_SPEC_BOTTLE; }
  bool isCanEatZephyr() const;
  bool isCanCreateMatch() const;
  bool isBoosterTile() const;
  bool isCanOverCreate() const { return bubbleCount_ <= 0 && lockCount_ <= 0 && zephyrCount_ <= 0; }
  bool canBoosterDeleteTile() const;
  virtual bool canDeleteAfterZeroCounter() const { return false; }

  // A linked stone knows its neighbours: the linked stones of the board around its cell.
  void addLinkToNeighbour() { isLinked_ = true; }
  void remFromNeighbour() { isLinked_ = false; }
  Ref<StoneBase> upSt() const { return neighbour(0, -1); }
  Ref<StoneBase> dnSt() const { return neighbour(0, 1); }
  Ref<StoneBase> leSt() const { return neighbour(-1, 0); }
  Ref<StoneBase> riSt() const { return neighbour(1, 0); }
  Stones neighbourArr() const;  // left, up, right, down; only those that exist

  virtual void hide() {}

 protected:
  void reset() override;
  virtual void updateSpecialGraphics() {}

 private:
  Ref<StoneBase> neighbour(int right, int down) const;
  bool isPartOfObject() const { return type == TilesInfo::TILE_SPEC_PLATF || type == TilesInfo::TILE_SOCK; }

  int cookieCount_ = 1, lockCount_ = 0, zephyrCount_ = 0, bubbleCount_ = 0, tileCounter_ = 1;
  bool isLinked_ = false;
};
